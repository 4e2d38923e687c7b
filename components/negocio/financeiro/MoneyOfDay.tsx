/*
 * Shows one day's money lines under a heading with the day's total. The total is passed in, since
 * `rows` may be only the part shown so far. Each key joins reference and state, so lines with
 * equal references but different states stay distinct.
 */
import { MoneyItem } from '@/components/negocio/MoneyItem';
import { Panel, Section, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { refOf } from '@/lib/negocio/dinheiro/rowText';
import type { StatementLine } from '@/lib/negocio/monthStatement';

type Props = {
  label: string;
  rows: StatementLine[];
  /** Of all rows of the day, also of those that are not shown yet. */
  total: number;
};

export function MoneyOfDay({ label, rows, total }: Props) {
  const money = useMoney();
  return (
    <>
      <Section
        title={label}
        action={
          <T size={14} weight="700" tone="muted">
            {money(total)}
          </T>
        }
      />
      <Panel>
        {rows.map((row, place) => (
          <MoneyItem
            key={refOf(row) + row.state}
            row={row}
            state={row.state}
            showDate={false}
            last={place === rows.length - 1}
          />
        ))}
      </Panel>
    </>
  );
}
