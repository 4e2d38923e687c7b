/*
 * Turns the stored products into the list on screen in three steps: the shelf filter narrows them,
 * the search picks from an index of those, and paging limits the rows drawn. The title counts what
 * was found, not what is drawn. An empty shop and a search without results get different messages.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';
import { View } from 'react-native';

import { Button, EmptyState, Panel, ShowMore, T, usePaged } from '@/components/ui';
import { counted } from '@/lib/format/words';
import { useLoja } from '@/lib/loja/LojaProvider';
import { indexProducts, searchProducts } from '@/lib/loja/productSearch';
import { onShelf, type ShelfFilter } from '@/lib/loja/shelf';
import { products } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ProductRow } from './ProductRow';

const PAGE = 60;

/** The products of a filter that a search finds, by name. */
export function ProductsPanel({ filter, query }: { filter: ShelfFilter; query: string }) {
  const { push } = useRouter();
  const { items } = products.use();
  const { stock } = useLoja();
  const { sp } = useTheme();
  // Kept apart from the search below, so that a keystroke searches the index again without
  // building it anew. A change in the stock rebuilds it, since the filter may depend on
  // quantities.
  const index = useMemo(() => indexProducts(onShelf(items, stock, filter)), [items, stock, filter]);
  const found = useMemo(() => searchProducts(index, query), [index, query]);
  // The text joins filter and search, so that a change of either gives `usePaged` a different key.
  const { shown, rest } = usePaged(found, PAGE, `${filter} ${query}`);

  // With the place as key, a row is reused for another product, so any state kept inside
  // `ProductRow` would move to the wrong one. The two empty messages exclude each other: the first
  // needs an empty store, the second a store with products of which none was found.
  return (
    <View style={{ marginTop: sp(14) }}>
      <Panel
        title={counted(found.length, 'produto')}
        action="Fornecedores"
        onAction={() => push('/fornecedores')}
      >
        {shown.map((product, place) => (
          // While someone types, other products in the same rows are drawn faster than new rows.
          <ProductRow key={place} product={product} last={place === shown.length - 1} />
        ))}
        {items.length === 0 && <NoProducts />}
        {items.length > 0 && found.length === 0 && (
          <EmptyState inPanel icon="search" title="Nada encontrado" text="Tente outra busca ou filtro." />
        )}
        <ShowMore {...rest} noun="produtos" />
      </Panel>
      <T size={13} tone="muted">
        O estoque é calculado pelas entradas, vendas, ajustes e perdas — funciona offline e em vários
        aparelhos.
      </T>
    </View>
  );
}

/**
 * Offers the two ways to begin, by hand or from a spreadsheet.
 */
function NoProducts() {
  const { push } = useRouter();
  return (
    <EmptyState
      inPanel
      icon="cube-outline"
      title="Cadastre seu primeiro produto"
      text="Nome, preço e custo. Foto e código de barras são opcionais."
      action={
        <View style={{ gap: 10 }}>
          <Button icon="add" label="Novo produto" onPress={() => push('/produto/novo')} />
          <Button
            variant="secondary"
            icon="document-outline"
            label="Importar planilha"
            onPress={() => push('/importar?tipo=produtos')}
          />
        </View>
      }
    />
  );
}
