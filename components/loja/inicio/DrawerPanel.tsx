/*
 * Shows the state of the cash drawer on the home screen and leads to the screen that manages it.
 * The summary is worked out from the open session and the sales.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { sessionSummary } from '@/lib/loja/cash';
import { useLoja } from '@/lib/loja/LojaProvider';
import { sales } from '@/lib/loja/stores';

/** Whether the drawer is open, and what should be in it. */
export function DrawerPanel() {
  const { push } = useRouter();
  const { ready, openSession } = useLoja();
  const isKnown = useIsWhole(ready);
  const { items } = sales.use();
  const money = useMoney();
  const toDrawer = () => push('/caixa');
  // Stays empty without an open session, which selects the second row below. That row says the
  // drawer is closed only once `isKnown` is true; before that it shows blanks. An open session is
  // shown at once, without waiting.
  const summary = openSession && sessionSummary(openSession, items);
  return (
    <Panel
      title="Caixa"
      action={openSession ? 'Gerenciar' : 'Abrir'}
      onAction={isKnown ? toDrawer : undefined}
    >
      {summary ? (
        <ListItem
          icon="cash-outline"
          title="Caixa aberto"
          subtitle={`Abertura ${money(openSession.opening)} · ${counted(summary.count, 'venda')}`}
          right={money(summary.expected)}
          rightSub="em dinheiro"
          onPress={toDrawer}
        />
      ) : (
        <ListItem
          icon="cash-outline"
          title={isKnown ? 'Caixa fechado' : ' '}
          subtitle={isKnown ? 'Abra o caixa para controlar o dinheiro do dia' : ' '}
          wrap
          onPress={toDrawer}
        />
      )}
    </Panel>
  );
}
