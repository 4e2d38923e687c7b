/*
 * Asks for the columns of a bank statement whose layout was not recognised, with the file's
 * warnings above the mapper. Each press sends a whole new choice to the parent, and `onApply`
 * carries nothing, so the parent applies the choice that it holds. The fields are fixed to those
 * of a statement.
 */
import { Button, Panel, T } from '@/components/ui';
import { STATEMENT_FIELDS, type ColumnChoice } from '@/lib/extrato/columnChoice';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ColumnMapper } from '../ColumnMapper';

import type { StatementFile } from './useStatementFile';

type Props = {
  /**
   * Gives the name for the title and the parse result; a result without a table is shown as an
   * empty one.
   */
  file: StatementFile;
  choice: ColumnChoice;
  /**
   * Gets the old choice with either the header or the columns replaced, never both at once.
   */
  onChange: (choice: ColumnChoice) => void;
  onApply: () => void;
  onCancel: () => void;
};

/** Asks for the columns of a file that was not understood. */
export function ColumnsPanel({ file, choice, onChange, onApply, onCancel }: Props) {
  const { sp } = useTheme();
  return (
    <Panel title={`Quais são as colunas? · ${file.name}`}>
      <T size={14} tone="muted" style={{ marginBottom: sp(14) }}>
        Não reconheci este formato. Aponte as colunas uma vez: da próxima vez o Velmora lembra.
      </T>
      {file.parsed.warnings.map((warning) => (
        <T key={warning} size={14} tone="warn" style={{ marginBottom: sp(14) }}>
          {warning}
        </T>
      ))}
      <ColumnMapper
        table={file.parsed.table ?? []}
        header={choice.header}
        onHeader={(header) => onChange({ ...choice, header })}
        fields={STATEMENT_FIELDS}
        value={choice.columns}
        onChange={(columns) => onChange({ ...choice, columns })}
      />
      <Button icon="checkmark" label="Usar estas colunas" onPress={onApply} />
      <Button variant="ghost" label="Cancelar" onPress={onCancel} />
    </Panel>
  );
}
