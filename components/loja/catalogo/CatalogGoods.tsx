/*
 * Lists the products that may be offered in the catalog and lets a tap hide or show each of them.
 * What is hidden is known to `useCatalog` as a set of ids. A hidden product stays in this list,
 * since it could not be brought back otherwise.
 */
import { useMemo } from 'react';

import { ListItem, Panel, ShowMore, T, TextLink, usePaged } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { offered } from '@/lib/loja/catalogo/offered';
import { useCatalog } from '@/lib/loja/catalogo/useCatalog';
import { products } from '@/lib/loja/stores';

/** Which products the catalog shows. */
export function CatalogGoods() {
  const money = useMoney();
  const { items } = products.use();
  const { hidden, toggle } = useCatalog();
  // Hiding a product does not change `items`, so a tap does not work out the offer again.
  const goods = useMemo(() => offered(items), [items]);
  const { shown, rest } = usePaged(goods);
  // Counts through all goods, not just the page shown, and not by the size of `hidden`, which may
  // hold ids that are not among them. With 10 goods, 2 of them hidden, the title says 8 of 10.
  const visible = goods.filter(({ id }) => !hidden.has(id)).length;
  return (
    <Panel title={`Produtos no catálogo (${visible} de ${goods.length})`}>
      {shown.map(({ id, name, price }, place) => (
        <ListItem
          key={id}
          title={name}
          subtitle={money(price)}
          right={hidden.has(id) ? 'Escondido' : 'Aparece'}
          rightTone={hidden.has(id) ? 'default' : 'green'}
          chevron={false}
          last={place === shown.length - 1}
          onPress={() => toggle(id)}
        />
      ))}
      <ShowMore {...rest} noun="produtos" />
      {goods.length > 0 ? (
        <T size={13} tone="muted">
          Toque num produto para esconder ou mostrar. Sem estoque aparece como &quot;sem estoque agora&quot;.
        </T>
      ) : (
        <TextLink to="/produtos">Cadastre produtos com preço em Loja › Produtos.</TextLink>
      )}
    </Panel>
  );
}
