import { ListItem, Panel } from '@/components/ui';
import { fmtLong } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { sales } from '@/lib/loja/stores';

import { useOpenSale } from '../useOpenSale';

const SHOWN = 3;

/** Sales whose money is still to come, a Pix that nobody has seen arrive among them. */
export function OpenCredit() {
  const { items } = sales.use();
  const open = useOpenSale();
  const money = useMoney();
  const owed = items.filter(({ canceled, paid }) => !canceled && !paid);
  const shown = owed.slice(0, SHOWN);
  if (shown.length === 0) return null;
  return (
    <Panel title={`Fiado a receber (${owed.length})`}>
      {shown.map(({ id, number, date, total }, place) => (
        <ListItem
          key={id}
          icon="time-outline"
          title={`Venda nº ${number}`}
          subtitle={fmtLong(date)}
          right={money(total)}
          rightTone="warn"
          last={place === shown.length - 1}
          onPress={() => open(id)}
        />
      ))}
    </Panel>
  );
}
