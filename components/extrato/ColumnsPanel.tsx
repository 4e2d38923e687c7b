import { Button, Panel, T } from '@/components/ui';
import type { MapperField } from '@/lib/extrato/columnChips';
import type { ColumnChoice } from '@/lib/extrato/columnChoice';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ColumnMapper } from './ColumnMapper';

type Props = {
  /** Of the file. */
  name: string;
  table: string[][];
  warnings: string[];
  fields: readonly MapperField[];
  choice: ColumnChoice;
  onChange: (choice: ColumnChoice) => void;
  onApply: () => void;
  onCancel: () => void;
};

/** Asks for the columns of a file that was not understood. */
export function ColumnsPanel({ name, table, warnings, fields, choice, onChange, onApply, onCancel }: Props) {
  const { sp } = useTheme();
  return (
    <Panel title={`Quais são as colunas? · ${name}`}>
      <T size={14} tone="muted" style={{ marginBottom: sp(14) }}>
        Não reconheci este formato. Aponte as colunas uma vez: da próxima vez o Velmora lembra.
      </T>
      {warnings.map((warning) => (
        <T key={warning} size={14} tone="warn" style={{ marginBottom: sp(14) }}>
          {warning}
        </T>
      ))}
      <ColumnMapper
        table={table}
        header={choice.header}
        onHeader={(header) => onChange({ ...choice, header })}
        fields={fields}
        value={choice.columns}
        onChange={(columns) => onChange({ ...choice, columns })}
      />
      <Button icon="checkmark" label="Usar estas colunas" onPress={onApply} />
      <Button variant="ghost" label="Cancelar" onPress={onCancel} />
    </Panel>
  );
}
