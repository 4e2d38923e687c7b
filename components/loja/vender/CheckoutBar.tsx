/*
 * Puts the last step of a sale within reach: who the visit belongs to, hints on what is lacking, a
 * summary that opens the cart, and the button that finishes. The cart's method steers most of it,
 * as Pix changes the wording and "fiado" demands a client. Finishing and looking are left to the
 * callbacks of the parent.
 */
import { View } from 'react-native';

import { Button, Press, T, TextLink } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { pieces } from '@/lib/loja/cartLines';
import { useLoja } from '@/lib/loja/LojaProvider';
import { METHOD_LABEL } from '@/lib/loja/records';
import { totalsOf } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { WhoseVisit } from './WhoseVisit';

type Props = Pick<Counter, 'cart' | 'set'> & { onLook: () => void; onFinish: () => void };

/** What is in the cart, and the way to be paid. */
export function CheckoutBar({ cart, set, onLook, onFinish }: Props) {
  const money = useMoney();
  const { clientById } = useData();
  const { pix } = useProfile().profile;
  const { items, method, clientId } = cart;
  // Counts pieces, not lines: one product taken three times is three items.
  const inCart = counted(pieces(items), 'item', 'itens');
  const total = money(totalsOf(cart).total);
  const isPix = method === 'pix';
  // The others have the number that this sale comes after.
  const { ready } = useLoja();
  // Looks the client up instead of testing the id, so an id that finds nobody also keeps the
  // button disabled. Other methods need no client.
  const lacksClient = method === 'fiado' && !clientById(clientId);
  // The total is shown once in either layout: with Pix it heads the summary and the button has no
  // amount, otherwise the button carries it and the summary shows the count. The spoken label
  // names count, total and method in both. A missing Pix key brings up a link but doesn't disable
  // the button.
  return (
    <>
      <WhoseVisit cart={cart} set={set} />
      {isPix && !pix?.key && (
        <TextLink to="/ajustes/pix" size={13}>
          Cadastre sua chave Pix em Mais › Pix para mostrar o QR Code.
        </TextLink>
      )}
      {lacksClient && (
        <T size={13} tone="warn" weight="600" accessibilityLiveRegion="polite">
          Falta escolher o cliente do fiado.
        </T>
      )}
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <Press
          label={`Ver carrinho: ${inCart}, ${total}, ${METHOD_LABEL[method]}`}
          onPress={onLook}
          style={{ minHeight: 44, minWidth: 64, justifyContent: 'center', borderRadius: 8 }}
        >
          <T size={15} weight="800">
            {isPix ? total : inCart}
          </T>
          <T size={13} weight="600" tone="accent">
            {isPix ? `${inCart} · Pix` : METHOD_LABEL[method]}
          </T>
        </Press>
        <Button
          label={isPix ? 'Cobrar com Pix' : `Finalizar venda · ${total}`}
          disabled={lacksClient}
          loading={!ready}
          onPress={onFinish}
          style={{ flex: 1 }}
        />
      </View>
    </>
  );
}
