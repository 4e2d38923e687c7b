/*
 * Collects how the cart is to be paid: discount, method, cash received, seller and client, with
 * the totals below. The fields write straight into the cart through set, and the totals are worked
 * out from it again on the next render. The one thing kept here is whether the client picker was
 * just asked for by a touch.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { ClientPicker } from '@/components/clientes/ClientPicker';
import { Button, Choices, ChoiceField, Field, InSight, Panel, T, TotalLine } from '@/components/ui';
import { amountError, brl } from '@/lib/format/money';
import { useMoney } from '@/lib/format/useMoney';
import { changeFor } from '@/lib/loja/cart';
import { METHOD_LABEL, METHODS } from '@/lib/loja/records';
import { team } from '@/lib/loja/stores';
import { asksClient, picked, receivedOf, totalsOf } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Along } from './WhoseVisit';

/** How the cart is paid, and who has to do with it. */
export function PaymentPanel({ cart, set }: Pick<Counter, 'cart' | 'set'>) {
  const money = useMoney();
  const { sp } = useTheme();
  // Team members who are no longer active can't be chosen, and with none active the whole field is
  // left out.
  const sellers = team.use().items.filter(({ active }) => active);
  const { subtotal, discount, total } = totalsOf(cart);
  // Null stands for no usable amount, and is kept apart from a number before the change is worked
  // out below.
  const received = receivedOf(cart);
  // A cart may begin with it: the method stays from one customer to the next.
  const [isAsked, ask] = useState(false);

  // Built once because it is drawn in two ways below, with and without InSight around it. Along
  // adds what the chosen client has already paid or needn't pay.
  const picker = (
    <>
      <ClientPicker
        adds
        label={cart.method === 'fiado' ? 'Cliente (obrigatório no fiado)' : 'Cliente'}
        value={cart.clientId}
        onChange={(clientId) => set(picked(clientId))}
      />
      <Along cart={cart} of={cart.clientId} />
    </>
  );

  // Discount and cash received stay in the cart as typed text, so a half-written amount isn't
  // reformatted under the fingers. The change shows when the cash covers the total: for 37.50, a
  // received 50 passes and 30 doesn't, while the exact amount passes too. The first seller option
  // is null, which takes a seller off again.
  return (
    <Panel title="Pagamento">
      <Field
        label="Desconto (R$)"
        placeholder="0,00"
        keyboardType="decimal-pad"
        value={cart.discount}
        error={amountError(cart.discount)}
        onChangeText={(text) => set({ discount: text })}
      />
      <View style={{ marginBottom: sp(14) }}>
        <Choices
          options={METHODS.map((method) => [method, METHOD_LABEL[method]])}
          value={cart.method}
          onChange={(method) => {
            // "Fiado" can't be finished without a client, so choosing it counts as asking for the
            // picker. Another method clears that mark, and a picker that stays is drawn without
            // InSight.
            set({ method });
            ask(method === 'fiado');
          }}
        />
      </View>
      {cart.method === 'dinheiro' && (
        <Field
          label="Valor recebido (R$)"
          placeholder={brl(total)}
          keyboardType="decimal-pad"
          value={cart.received}
          onChangeText={(text) => set({ received: text })}
        />
      )}
      {cart.method === 'dinheiro' && received !== null && received >= total && (
        <T size={18} weight="800" tone="green" style={{ marginBottom: sp(14) }}>
          {`Troco: ${money(changeFor(total, received))}`}
        </T>
      )}
      {sellers.length > 0 && (
        <ChoiceField
          label="Vendedor (comissão)"
          options={[[null, 'Ninguém'], ...sellers.map(({ id, name }) => [id, name] as const)]}
          value={cart.memberId}
          onChange={(memberId) => set({ memberId })}
        />
      )}
      {asksClient(cart) ? (
        isAsked ? (
          <InSight>{picker}</InSight>
        ) : (
          picker
        )
      ) : (
        <Button
          variant="ghost"
          label="Vincular cliente"
          onPress={() => {
            // The first call makes the cart want a client, the second marks the picker as asked
            // for by this touch, so it comes up inside InSight.
            set({ linksClient: true });
            ask(true);
          }}
        />
      )}
      <TotalLine label="Subtotal" value={money(subtotal)} />
      {discount !== 0 && <TotalLine label="Desconto" value={`− ${money(discount)}`} />}
      <TotalLine large label="Total" value={money(total)} />
    </Panel>
  );
}
