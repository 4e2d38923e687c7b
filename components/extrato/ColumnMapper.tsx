/*
 * Shows chips with which a person tells what the columns of a parsed table hold. One question
 * picks the header row, then one question per field picks its column, and a preview shows the rows
 * from the header on. Both answers live in the parent: each press goes out through a callback, and
 * the chips follow the props that come back.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Chip, ChipBar, T } from '@/components/ui';
import { columnChips, columnsIn, headerChips, withColumn, type MapperField } from '@/lib/extrato/columnChips';
import type { ColumnMapping } from '@/lib/extrato/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  table: string[][];
  /** The row that names the columns; -1 when none does. */
  header: number;
  /**
   * Gets -1 when "Sem cabeçalho" is pressed.
   */
  onHeader: (row: number) => void;
  /**
   * A required field gets an asterisk in its label; nothing here stops the person from leaving it
   * unanswered.
   */
  fields: readonly MapperField[];
  value: Partial<ColumnMapping>;
  onChange: (value: Partial<ColumnMapping>) => void;
};

/** Where the person shows which column of a file holds what. */
export function ColumnMapper({ table, header, onHeader, fields, value, onChange }: Props) {
  // The place of a label in this list is the column number that is compared with `columnsIn` and
  // passed to `withColumn`, so the list must keep the table's column order.
  const columns = columnChips(table, header);
  return (
    <>
      <Question label="Linha do cabeçalho (onde estão os nomes das colunas)">
        {[[-1, 'Sem cabeçalho'] as const, ...headerChips(table)].map(([row, label]) => (
          <Chip key={row} label={label} selected={row === header} onPress={() => onHeader(row)} />
        ))}
      </Question>
      {fields.map((field) => (
        <Question key={field.key} label={field.required ? `${field.label} *` : field.label}>
          {columns.map((label, column) => (
            <Chip
              key={column}
              label={label}
              selected={columnsIn(value, field.key).includes(column)}
              onPress={() => onChange(withColumn(value, field, column))}
            />
          ))}
        </Question>
      ))}
      <FirstRows rows={table.slice(Math.max(0, header)).slice(0, 4)} />
    </>
  );
}

const Question = ({ label, children }: { label: string; children: ReactNode }) => (
  <View role="group" aria-label={label}>
    <T size={14} weight="600" style={{ marginBottom: 8 }}>
      {label}
    </T>
    <ChipBar>{children}</ChipBar>
  </View>
);

/**
 * Gets at most four rows, beginning at the header. With header 2 these are rows 2 to 5; with -1,
 * which is raised to 0, they are rows 0 to 3.
 */
function FirstRows({ rows }: { rows: string[][] }) {
  const { c, sp } = useTheme();
  return (
    <View
      style={{
        padding: sp(12),
        marginBottom: sp(14),
        borderRadius: 12,
        borderWidth: 1,
        borderColor: c.border,
        backgroundColor: c.surface2,
      }}
    >
      <T size={13} tone="muted" style={{ marginBottom: 4 }}>
        Primeiras linhas do arquivo
      </T>
      {rows.map((cells, place) => (
        <T key={place} size={12} numberOfLines={1} style={{ fontFamily: 'monospace' }}>
          {cells.join(' | ')}
        </T>
      ))}
    </View>
  );
}
