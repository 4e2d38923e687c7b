/*
 * Finds products by text or code and adds them to the cart, by touching a tile or by submitting
 * the field. Typed text runs through a deferred copy into the search, whose first results fill the
 * tiles, while submitting searches with the text itself. After a product is taken by touch, the
 * text stays but is selected, so the next typing replaces it. A new round of the cart empties the
 * search.
 */
import { useRouter } from 'expo-router';
import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { Button, EmptyState, Field, Row, SkeletonList, T } from '@/components/ui';
import { useSearchPlace } from '@/components/ui/InSight';
import { lineOf } from '@/lib/loja/cartLines';
import { findByCode } from '@/lib/loja/codes';
import { useLoja } from '@/lib/loja/LojaProvider';
import { indexProducts, searchProducts } from '@/lib/loja/productSearch';
import type { Product } from '@/lib/loja/records';
import { isLow } from '@/lib/loja/stock';
import { products } from '@/lib/loja/stores';
import type { Counter } from '@/lib/loja/useTill';
import { MOST_LETTERS, useTheme } from '@/lib/theme/ThemeProvider';

import { ProductTile } from './ProductTile';

/**
 * The most tiles drawn at once; a line below them tells how many were found in all.
 */
const SHOWN = 30;
/**
 * Window width from which four columns fit instead of two.
 */
const TABLET = 768;

/** What the shop sells: to touch, to find by a few letters, or by a code that a reader types. */
export function Products({ cart, add }: Pick<Counter, 'cart' | 'add'>) {
  const { push } = useRouter();
  const { letters, sp } = useTheme();
  const most = useWindowDimensions().width < TABLET ? 2 : 4;
  // Letters above the limit halve the columns, 2 to 1 and 4 to 2, so names and prices keep enough
  // width.
  const columns = letters > MOST_LETTERS ? most / 2 : most;
  const { items, ready } = products.use();
  // The moves of years are read after the products.
  const { ready: hasStock, stock } = useLoja();
  // Built again when the products change, not with each letter typed. Inactive products are left
  // out of the search.
  const index = useMemo(() => indexProducts(items.filter(({ active }) => active)), [items]);
  // The text is kept with the round it was typed in. Once cart.round moves on, the two differ and
  // typed reads as empty at once, with no effect needed to reset it.
  const [search, setSearch] = useState({ text: '', round: cart.round });
  const typed = search.round === cart.round ? search.text : '';
  const setTyped = (text: string) => {
    setSearch({ text, round: cart.round });
    setDone(false);
  };
  /** What was typed has served, and what is typed next takes its place. */
  const [isDone, setDone] = useState(false);
  // Covers the whole text once it has served; undefined leaves the cursor to the field. The memo
  // keeps the same object between renders that change neither value.
  const selection = useMemo(() => (isDone ? { start: 0, end: typed.length } : undefined), [isDone, typed]);
  // Lets the field follow the keys at once while the list may lag behind.
  const searched = useDeferredValue(typed);
  const { box, ...place } = useSearchPlace(typed);
  const found = useMemo(() => searchProducts(index, searched), [index, searched]);
  const shown = found.slice(0, SHOWN);
  // Kept stable for the memoized tiles: it changes just when add does.
  const take = useCallback(
    (product: Product) => {
      add(lineOf(product));
      setDone(true);
    },
    [add],
  );

  // Searches with typed and not the deferred copy, since a reader sends its code and the submit
  // faster than the list may follow.
  const submit = () => {
    const [only, ...others] = searchProducts(index, typed);
    // A matching code comes first. Failing that, a search with exactly one result is taken; with
    // two or more the choice would be a guess, and with none there is nothing to take.
    const product = findByCode(items, typed) ?? (others.length === 0 ? only : undefined);
    // Nothing is added, but the text gets selected, so the next code replaces it instead of being
    // appended.
    if (!product) return setDone(true);
    take(product);
    // Comes after take, which marks the text as done: emptying the field also lifts that mark.
    setTyped('');
  };

  if (!ready) return <SkeletonList n={4} />;
  // Stock is passed as null until the shop's data is ready; from then on a product without an
  // entry counts as 0. The empty list has two causes, told apart by the index: no active product
  // at all, or none that fits the search.
  return (
    <>
      <View ref={box}>
        <Field
          {...place}
          label="Buscar produto"
          placeholder="Nome, categoria ou código"
          autoCorrect={false}
          returnKeyType="search"
          blurOnSubmit={false} // a reader types the next code at once
          selectTextOnFocus
          selection={selection}
          value={typed}
          onChangeText={setTyped}
          onSubmitEditing={submit}
        />
      </View>
      {index.length === 0 ? (
        <EmptyState
          icon="cube-outline"
          title="Nenhum produto cadastrado"
          text="Cadastre os produtos que você vende para usar o caixa rápido."
          action={<Button label="Cadastrar produto" onPress={() => push('/produto/novo')} />}
        />
      ) : found.length === 0 ? (
        <EmptyState icon="search" title="Nada encontrado" text={`Nenhum produto com “${searched.trim()}”.`} />
      ) : (
        <View style={{ gap: sp(8), marginBottom: sp(14) }}>
          <Row style={{ alignItems: 'stretch' }}>
            {shown.map((product, place) => (
              // While someone types, other products in the same tiles are drawn faster than new tiles.
              <ProductTile
                key={place}
                product={product}
                stock={hasStock ? (stock.get(product.id) ?? 0) : null}
                low={hasStock && isLow(product, stock)}
                taken={cart.items.find(({ productId }) => productId === product.id)?.qty ?? 0}
                columns={columns}
                onPress={take}
              />
            ))}
          </Row>
          {found.length > SHOWN && (
            <T size={13} tone="muted">
              {`Aparecem ${SHOWN} de ${found.length} produtos. Busque para ver os outros.`}
            </T>
          )}
        </View>
      )}
    </>
  );
}
