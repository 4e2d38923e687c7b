/*
 * Lists the sales that `openSales` picks out of the store, with the client, the date and the
 * amount still due. The title counts the whole list, while the rows come through `usePaged`, whose
 * `rest` feeds the control that shows more. A tap on a row opens that sale; the panel's action
 * leads to the page for collecting.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel, ShowMore, usePaged } from '@/components/ui';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { fmtLong } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { openSales } from '@/lib/loja/sales';
import { sales } from '@/lib/loja/stores';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';

import { useOpenSale } from '../useOpenSale';

const SHOWN = 3;

/** Sales whose money is still to come, a Pix that nobody has seen arrive among them. */
export function OpenCredit() {
  const { items } = sales.use();
  const { clientById } = useAgenda();
  const open = useOpenSale();
  const { push } = useRouter();
  const money = useMoney();
  const today = useToday();
  const owed = openSales(items);
  const { shown, rest } = usePaged(owed, undefined, undefined, SHOWN);
  // Stands after the hooks, since React needs the same ones to run at each drawing.
  if (owed.length === 0) return null;
  // `...sale` is the record without the parts named before it, and `soldMoney` works out `due`
  // from that. A sale with no client, or with one that is not found, shows its date alone, because
  // `filter(Boolean)` drops the gap.
  return (
    <Panel title={`Fiado a receber (${owed.length})`} action="Cobrar" onAction={() => push('/cobrancas')}>
      {shown.map(({ id, number, date, clientId, ...sale }, place) => (
        <ListItem
          key={id}
          icon="time-outline"
          title={`Venda nº ${number}`}
          subtitle={[clientId && clientById(clientId)?.name, fmtLong(date, today)]
            .filter(Boolean)
            .join(' · ')}
          wrap
          right={money(soldMoney(sale).due)}
          rightTone="warn"
          last={place === shown.length - 1}
          onPress={() => open(id)}
        />
      ))}
      <ShowMore {...rest} noun="vendas" />
    </Panel>
  );
}
