/*
 * Lists sold packages with what is still owed on each, and leads to the client on a tap.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import type { Package } from '@/lib/clientes/pacotes/records';
import { usePackages } from '@/lib/clientes/pacotes/usePackages';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';

/** The packages of sessions that a month has brought; nothing without any. */
export function SoldPackages({ list }: { list: Package[] }) {
  const { push } = useRouter();
  const money = useMoney();
  const { due } = usePackages();
  // Placed after the hooks, so their order holds when the list becomes empty.
  if (list.length === 0) return null;
  return (
    <Panel title={`Pacotes vendidos (${list.length})`}>
      {list.map((sold) => {
        const { id, name, sessionsTotal, price, clientId } = sold;
        // With a price of 200 and 50 still due, the row shows 50 and "de 200" in the warning tone.
        // With nothing due, `left || price` falls back to the full 200 in green; with all 200 due,
        // "de" is left out.
        const left = due(sold);
        const paid = left === 0;
        return (
          <ListItem
            key={id}
            icon="albums-outline"
            area="financeiro"
            title={name}
            subtitle={`${counted(sessionsTotal, 'sessão', 'sessões')} · ${paid ? 'pago' : 'a receber'}`}
            right={money(left || price)}
            rightSub={left > 0 && left < price ? `de ${money(price)}` : undefined}
            rightTone={paid ? 'green' : 'warn'}
            onPress={() => push({ pathname: '/cliente/[id]', params: { id: clientId } })}
          />
        );
      })}
    </Panel>
  );
}
