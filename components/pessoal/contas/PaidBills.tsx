/*
 * Lists the inactive bills among those passed in, ten at most and in the caller's order.
 */
import { ListItem, Panel } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { FinBill } from '@/lib/pessoal/records';

const SHOWN = 10;

/** Bills that came only once and are paid; nothing without any. */
export function PaidBills({ list }: { list: FinBill[] }) {
  const money = useMoney();
  // Filtering comes before the cut, so active bills don't use up any of the ten places.
  const shown = list.filter(({ active }) => !active).slice(0, SHOWN);
  if (shown.length === 0) return null;
  return (
    <Panel title="Encerradas">
      {shown.map(({ id, name, amount }) => (
        <ListItem key={id} title={name} subtitle="Paga (única)" right={money(amount)} rightTone="muted" />
      ))}
    </Panel>
  );
}
