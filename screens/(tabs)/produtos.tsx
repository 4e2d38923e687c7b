/*
 * Lists the shop's products under a search field and three filters, with ways to scan a code, add
 * a product, or go to labels and stock counting. The filter lives in the route and the search text
 * in local state; both go down to the panel that does the listing. The header and chip figures
 * come from the same items and stock, whatever is being searched.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useMemo, useState } from 'react';

import { ProductsPanel } from '@/components/loja/produtos/ProductsPanel';
import { useScanner } from '@/components/loja/useScanner';
import {
  Button,
  ChipBar,
  Choices,
  Fab,
  IconButton,
  Row,
  Screen,
  SearchField,
  SkeletonList,
} from '@/components/ui';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { findByCode } from '@/lib/loja/codes';
import { useLoja } from '@/lib/loja/LojaProvider';
import { onShelf, stockValue, type ShelfFilter } from '@/lib/loja/shelf';
import { products } from '@/lib/loja/stores';

export default function Produtos() {
  const { push, setParams } = useRouter();
  const { items, current } = products.use();
  const { ready, stock } = useLoja();
  const money = useMoney();
  // While this is false the subtitle is a single space and a skeleton stands in for the list, so
  // neither the count nor the stock value shows too early.
  const isKnown = useIsWhole(ready);
  const [query, setQuery] = useState('');
  // The route parameter is the only place the filter is kept: a link with filtro=baixo opens on
  // it, and tapping a choice writes it back through setParams.
  const filter = filterOf(useLocalSearchParams().filtro);
  // Goes on the chip as a number: 3 gives "Estoque baixo (3)", and 0 leaves the label bare.
  const low = useMemo(() => onShelf(items, stock, 'baixo').length, [items, stock]);
  const worth = useMemo(() => stockValue(items, stock), [items, stock]);
  const active = items.filter((product) => product.active).length;

  // The products are asked for through current() when a code is read, not taken from the items of
  // this render. A known code opens its product; an unknown one opens the id 'novo' with the
  // barcode as a parameter.
  const scan = useScanner((barcode) => {
    const found = findByCode(current(), barcode);
    push({ pathname: '/produto/[id]', params: found ? { id: found.id } : { id: 'novo', barcode } });
  });
  const filters: [ShelfFilter, string][] = [
    ['todos', 'Todos'],
    ['baixo', `Estoque baixo${low > 0 ? ` (${low})` : ''}`],
    ['inativos', 'Inativos'],
  ];

  return (
    <Screen
      title="Produtos"
      subtitle={isKnown ? `${counted(active, 'ativo')} · estoque ${money(worth)} a custo` : ' '}
      right={<IconButton icon="barcode-outline" label="Buscar por código de barras" onPress={scan} />}
      fab={items.length > 0 && <Fab label="Novo produto" onPress={() => push('/produto/novo')} />}
    >
      <SearchField placeholder="Nome, categoria, código ou SKU" onSearch={setQuery} />
      <ChipBar>
        <Choices options={filters} value={filter} onChange={(filtro) => setParams({ filtro })} />
      </ChipBar>
      {items.length > 0 && (
        <Row>
          <Button {...beside} label="Etiquetas" onPress={() => push('/etiquetas')} />
          <Button {...beside} label="Contagem de estoque" onPress={() => push('/inventario')} />
        </Row>
      )}
      {isKnown ? <ProductsPanel filter={filter} query={query} /> : <SkeletonList n={6} />}
    </Screen>
  );
}

const beside = { small: true, variant: 'secondary', style: { flexGrow: 1 } } as const;

const filterOf = (typed: unknown): ShelfFilter =>
  typed === 'baixo' || typed === 'inativos' ? typed : 'todos';
