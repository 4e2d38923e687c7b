/*
 * Wraps the column mapper in a panel with the file's name, its parse warnings and the buttons to
 * apply or cancel. The choice belongs to the parent, which gets a new one at each press. Applying
 * carries no data: `onApply` has to use the choice that the parent already holds.
 */
import { Button, Panel, T } from '@/components/ui';
import type { MapperField } from '@/lib/extrato/columnChips';
import type { ColumnChoice } from '@/lib/extrato/columnChoice';
import type { ParsedStatement } from '@/lib/extrato/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ColumnMapper } from './ColumnMapper';

type Props = {
  /** Of the file. */
  name: string;
  /**
   * `needsMapping` only adds the sentence about an unknown format. A missing `table` goes to the
   * mapper as an empty one, and each warning is its own key, so warnings must differ.
   */
  parsed: Pick<ParsedStatement, 'table' | 'warnings' | 'needsMapping'>;
  fields: readonly MapperField[];
  /**
   * Header and columns change apart: each change copies the choice and replaces one part, so
   * another header row keeps the columns picked so far.
   */
  choice: ColumnChoice;
  onChange: (choice: ColumnChoice) => void;
  onApply: () => void;
  onCancel: () => void;
};

/** Asks for the columns of a file that was not understood, or not as the person means it. */
export function ColumnsPanel({ name, parsed, fields, choice, onChange, onApply, onCancel }: Props) {
  const { sp } = useTheme();
  return (
    <Panel title={`Quais são as colunas? · ${name}`}>
      <T size={14} tone="muted" style={{ marginBottom: sp(14) }}>
        {parsed.needsMapping && 'Não reconheci este formato. '}
        Aponte as colunas uma vez: da próxima vez o Velmora lembra.
      </T>
      {parsed.warnings.map((warning) => (
        <T key={warning} size={14} tone="warn" style={{ marginBottom: sp(14) }}>
          {warning}
        </T>
      ))}
      <ColumnMapper
        table={parsed.table ?? []}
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
