/*
 * Reads the text of a catalog order against the shop's own products and clients, and shows the
 * total, the items and any price that differs. Selling does not happen here: the order is set
 * aside as pending, and the sales screen takes the place of this one. Discarding just leaves for
 * the start screen.
 */
import { useRouter } from 'expo-router';

import { Button, Card, Row, SkeletonList, T } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { useMoney } from '@/lib/format/useMoney';
import { setPendingOrder } from '@/lib/home/pending';
import { otherPrices, sharedOrder } from '@/lib/loja/catalogo/sharedOrder';
import { comandaTotal } from '@/lib/loja/comandas';
import { products } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What a client ordered from the catalogue, to be sold at the counter. */
export function SharedOrderCard({ text }: { text: string }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const { replace } = useRouter();
  const { clients } = useData();
  const { items, ready } = products.use();
  // Matched at each render, so that the order follows the products and clients as they arrive.
  const order = sharedOrder(text, items, clients);
  const sell = () => {
    // Has to come before the change of screen, so that the order is waiting when the next one
    // opens.
    setPendingOrder(order);
    // Replaces instead of pushing, so that going back does not lead to this card and a second sale
    // of the same order.
    replace('/vender');
  };
  // Until the products are read, the client's prices would stand.
  if (!ready) return <SkeletonList n={3} />;
  // Each warning sets the price said in the order beside the shop's; an undefined one means that
  // the shop has no such product. The place serves as key because these entries are shown without
  // an id.
  return (
    <Card accent={c.accent}>
      <T size={13} weight="700" tone="accent" style={{ letterSpacing: 1 }}>
        PEDIDO
      </T>
      <T size={30} weight="800" style={{ marginVertical: sp(4) }}>
        {money(comandaTotal(order))}
      </T>
      <T weight="600">{order.label}</T>
      <T size={14} tone="muted">
        {order.items.map(({ qty, name }) => `${qty} × ${name}`).join(', ')}
      </T>
      {otherPrices(text, items).map(({ name, said, price }, place) => (
        <T key={place} size={14} tone="warn">
          {`${name}: ${money(said)} no pedido, ${price === undefined ? 'não está' : money(price)} na loja`}
        </T>
      ))}
      <Row gap={10} style={{ marginTop: sp(14) }}>
        <Button icon="cart-outline" label="Abrir em Vender" onPress={sell} style={{ flexGrow: 2 }} />
        <Button variant="secondary" label="Descartar" onPress={() => replace('/')} style={{ flexGrow: 1 }} />
      </Row>
    </Card>
  );
}
