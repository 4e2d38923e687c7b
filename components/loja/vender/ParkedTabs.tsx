/*
 * Lists the waiting tabs as chips with their totals and makes the touched one the current cart,
 * provided that the cart in use holds no items. The list is worked out from the till on each
 * render, so it follows what ParkSheet sets aside.
 */
import { Chip, Panel, Row, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { comandaTotal } from '@/lib/loja/comandas';
import { takenUp, waitingTabs } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** The carts that were set aside; a touch takes one up again. */
export function ParkedTabs({ counter: { till, cart, change } }: { counter: Counter }) {
  const money = useMoney();
  const { sp } = useTheme();
  const { show } = useToast();
  const tabs = waitingTabs(till);
  if (tabs.length === 0) return null;

  // With items in the cart nothing changes and a toast says what to do first, so they can't be
  // mixed up with the tab's. The id is applied to the newest state, not to the one drawn here.
  const take = (id: string) => {
    if (cart.items.length > 0) show('Guarde ou limpe o carrinho atual antes de abrir outra comanda.');
    else change((now) => takenUp(now, id));
  };
  return (
    <Panel title={`Comandas abertas (${tabs.length})`}>
      <Row>
        {tabs.map((tab) => (
          <Chip
            key={tab.id}
            label={`${tab.label} · ${money(comandaTotal(tab))}`}
            onPress={() => take(tab.id)}
          />
        ))}
      </Row>
      <T size={13} tone="muted" style={{ marginTop: sp(8) }}>
        Toque para continuar a comanda e fechar o pagamento.
      </T>
    </Panel>
  );
}
