import { useMemo, useState } from 'react';
import { View } from 'react-native';

import { CategoryChips } from '@/components/loja/CategoryChips';
import { Button, Panel, ShowMore, T, usePaged } from '@/components/ui';
import { sortByName } from '@/lib/format/names';
import { inCategory } from '@/lib/loja/categories';
import { useLoja } from '@/lib/loja/LojaProvider';
import { countLines } from '@/lib/loja/stockCount';
import { products } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { CountRow } from './CountRow';

/** What is on the shelves is typed; what differs becomes an "ajuste" of the stock. */
export function StockCount() {
  const { items } = products.use();
  const { stock, countStock } = useLoja();
  const { show } = useToast();
  const { sp } = useTheme();
  const [category, setCategory] = useState<string | null>(null);
  const [typed, setTyped] = useState<Record<string, string>>({});
  const listed = useMemo(
    () => sortByName(inCategory(items, category), ({ name }) => name),
    [items, category],
  );
  const lines = countLines(listed, stock, typed);
  const counted = lines.filter(({ diff }) => diff !== null);
  const wrong = counted.filter(({ diff }) => diff !== 0);
  const { shown, more, showMore } = usePaged(lines, undefined, category);
  const plural = wrong.length > 1 ? 's' : '';

  const apply = () => {
    const note = `Contagem de estoque${category ? ` · ${category}` : ''}`;
    for (const { product, counted } of wrong) countStock(product.id, counted!, note);
    show(
      wrong.length > 0
        ? `Estoque ajustado em ${wrong.length} produto${plural}`
        : 'Contagem confere com o estoque',
    );
    setTyped({});
  };

  return (
    <>
      <CategoryChips all="Todas" value={category} onChange={setCategory} />
      <View style={{ marginTop: sp(14) }}>
        <Panel title={`${lines.length} produtos · ${counted.length} contados`}>
          {shown.map((line, place) => (
            <CountRow
              key={line.product.id}
              line={line}
              typed={typed[line.product.id] ?? ''}
              last={place === shown.length - 1}
              onType={(text) => setTyped((now) => ({ ...now, [line.product.id]: text }))}
            />
          ))}
          <ShowMore more={more} noun="produtos" onPress={showMore} />
        </Panel>
      </View>
      <Button
        icon="checkmark"
        label={
          wrong.length > 0
            ? `Ajustar ${wrong.length} diferença${plural}`
            : counted.length > 0
              ? 'Tudo confere — concluir'
              : 'Digite as quantidades contadas'
        }
        disabled={counted.length === 0}
        onPress={apply}
      />
      <T size={13} tone="muted" style={{ marginTop: sp(12) }}>
        Cada diferença vira um ajuste no histórico do produto (“Contagem de estoque”), então dá para conferir
        depois.
      </T>
    </>
  );
}
