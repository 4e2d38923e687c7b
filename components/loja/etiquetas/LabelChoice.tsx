/*
 * Lets the user choose how many labels to print for each product. Search and category only narrow
 * the list, while the numbers live in one map by product id, which is why they outlast a change of
 * filter. Changes from the bulk buttons and the row steppers pass through `give`, except the
 * reset, which empties the map. The whole map then goes to PrintLabels, including products not
 * listed at the moment.
 */
import { useMemo, useState } from 'react';

import { CategoryChips } from '@/components/loja/CategoryChips';
import { Button, Panel, Row, SearchField, ShowMore, T, usePaged } from '@/components/ui';
import { sortByName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';
import { setCounts, type LabelCounts } from '@/lib/impressos/labelCounts';
import { inCategory } from '@/lib/loja/categories';
import { useLoja } from '@/lib/loja/LojaProvider';
import type { Product } from '@/lib/loja/records';
import { products } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { LabelRow } from './LabelRow';
import { PrintLabels } from './PrintLabels';

/** How many labels each product gets. A product that the search hides keeps its number. */
export function LabelChoice() {
  const { items } = products.use();
  const { stock } = useLoja();
  const { sp } = useTheme();
  const [query, setQuery] = useState('');
  const [category, setCategory] = useState<string | null>(null);
  const [counts, setAll] = useState<LabelCounts>({});
  const listed = useMemo(() => {
    // An empty search matches every name, since each string includes the empty one. Typing ` Sham
    // ` becomes `sham` and finds `Shampoo`.
    const wanted = query.trim().toLowerCase();
    const named = inCategory(items, category).filter(({ name }) => name.toLowerCase().includes(wanted));
    return sortByName(named, ({ name }) => name);
  }, [items, category, query]);
  // The third argument is a string that differs for each category and search, so usePaged can
  // notice that it has another list.
  const { shown, rest } = usePaged(listed, undefined, `${category} ${query}`);

  // Updating from `now` rather than from `counts` keeps quick taps from overwriting each other:
  // two steps of +1 from 3 end at 5. The bulk buttons pass `listed`, so they also reach products
  // still behind ShowMore.
  const give = (to: readonly Product[], countOf: (product: Product, count: number) => number) =>
    setAll((now) => setCounts(now, to, countOf));
  const button = { small: true, variant: 'secondary' } as const;

  return (
    <>
      <SearchField label="Buscar produto" onSearch={setQuery} />
      <CategoryChips all="Todas as categorias" value={category} onChange={setCategory} />
      <Row style={{ marginVertical: sp(14) }}>
        <Button {...button} label="1 de cada" onPress={() => give(listed, () => 1)} />
        <Button
          {...button}
          label="Uma por unidade em estoque"
          onPress={() => give(listed, ({ id }) => stock.get(id) ?? 0)}
        />
        <Button {...button} variant="ghost" label="Zerar" onPress={() => setAll({})} />
      </Row>
      <Panel title={`${counted(listed.length, 'produto')}`}>
        {shown.map((product, place) => (
          <LabelRow
            key={product.id}
            product={product}
            count={counts[product.id] ?? 0}
            last={place === shown.length - 1}
            onStep={(by) => give([product], (_, count) => count + by)}
            onType={(count) => give([product], () => count)}
          />
        ))}
        <ShowMore {...rest} noun="produtos" />
      </Panel>
      <PrintLabels counts={counts} />
      <T size={13} tone="muted" style={{ marginTop: sp(12) }}>
        Produtos com código EAN-13 saem nesse padrão; os demais usam Code 128 (lido pelo próprio app e pela
        maioria dos leitores).
      </T>
    </>
  );
}
