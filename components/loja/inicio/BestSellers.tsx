/*
 * Shows today's best-selling products in the order the day report gives them, and disappears
 * entirely when nothing has been sold, instead of showing an empty panel.
 */
import { ListItem, Panel } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import type { DayReport } from '@/lib/loja/dayReport';

export function BestSellers({ top }: Pick<DayReport, 'top'>) {
  const money = useMoney();
  if (top.length === 0) return null;
  return (
    <Panel title="Mais vendidos hoje">
      {top.map(({ name, qty, total }, place) => (
        <ListItem key={place} title={name} subtitle={`${numStr(qty)} un.`} right={money(total)} />
      ))}
    </Panel>
  );
}
