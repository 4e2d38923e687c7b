/*
 * Takes a stock count by typing or with a bar code reader. The typed texts are held by product id,
 * `countLines` sets them against the stock, and from its lines come the titles, the label of the
 * button and what is sent to `countStock`. The chosen category narrows the list and with it what
 * is applied; a scan clears it and moves its product to the top.
 */
import { useMemo, useState } from 'react';
import { View } from 'react-native';

import { CategoryChips } from '@/components/loja/CategoryChips';
import { useScanner } from '@/components/loja/useScanner';
import { Button, Panel, ShowMore, T, usePaged } from '@/components/ui';
import { useKept } from '@/lib/data/useKept';
import { today } from '@/lib/format/dates';
import { sortByName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';
import { inCategory } from '@/lib/loja/categories';
import { findByCode } from '@/lib/loja/codes';
import { useLoja } from '@/lib/loja/LojaProvider';
import type { Product } from '@/lib/loja/records';
import { countEntries, countLines, countsBeside, keptCounts } from '@/lib/loja/stockCount';
import { moves, products } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { CountRow } from './CountRow';

/** What is on the shelves is typed; what differs becomes an "ajuste" of the stock. */
export function StockCount() {
  const { items, current } = products.use();
  const { items: changes } = moves.use();
  const { stock, countStock } = useLoja();
  const { show } = useToast();
  const { sp } = useTheme();
  const [category, setCategory] = useState<string | null>(null);
  // Both reading and writing go by the day's date, asked for at the moment of each call.
  const [counts, setCounts] = useKept(
    (get) => keptCounts(get, today()),
    (typed) => countEntries(typed, today()),
  );
  /** What a bar code reader was held to comes first, and its number is typed next. */
  const [read, setRead] = useState<string | null>(null);
  useScanner((code) => {
    // Looks through the products as they are at the time of the scan, and with null as category,
    // so that one outside the chosen category is found too.
    const product = findByCode(inCategory(current(), null), code);
    if (!product) return show(`Código ${code} não cadastrado.`);
    // The product may belong to another category and would then be missing from the list.
    setCategory(null);
    setRead(product.id);
  });
  // The product just read goes first and the others stay sorted by name: with Leite read, Arroz,
  // Café, Leite becomes Leite, Arroz, Café. Typing a count changes none of the inputs, so the rows
  // are not sorted again at each key.
  const listed = useMemo(() => {
    const byName = sortByName(inCategory(items, category), ({ name }) => name);
    const isRead = ({ id }: Product) => id === read;
    return [...byName.filter(isRead), ...byName.filter((product) => !isRead(product))];
  }, [items, category, read]);
  const lines = countLines(listed, stock, counts, changes);
  // A null difference means not counted yet. Zero is a count that matched, so it belongs here but
  // not in `wrong`.
  const done = lines.filter(({ diff }) => diff !== null);
  const wrong = done.filter(({ diff }) => diff !== 0);
  // Only the drawing is paged. `done` and `wrong` come from all lines, so a count on a row not
  // shown at the moment is applied as well.
  const { shown, rest } = usePaged(lines, undefined, category);

  const apply = () => {
    // Names the category, so that the history tells a count of one category from a count of the
    // whole shop.
    const note = `Contagem de estoque${category ? ` · ${category}` : ''}`;
    // `counted!` holds because a line in `wrong` has a difference, which takes a count. When
    // everything matches, the list is empty and the message says so.
    countStock(
      wrong.map((line) => ({ productId: line.product.id, counted: line.counted! })),
      note,
    );
    show(
      wrong.length > 0
        ? `Estoque ajustado em ${counted(wrong.length, 'produto')}`
        : 'Contagem confere com o estoque',
    );
    // Starts from the latest counts and not from those of this render. The lines handed over are
    // the ones of the chosen category.
    setCounts((now) => countsBeside(now, lines));
  };

  // The key of a row changes when its product becomes the one read. React then mounts the row
  // anew, which is what makes `autoFocus` work, as it counts only at mounting. The typed text
  // outlives this because it is held in `counts` and not in the row.
  return (
    <>
      <CategoryChips all="Todas" value={category} onChange={setCategory} />
      <View style={{ marginTop: sp(14) }}>
        <Panel title={`${counted(lines.length, 'produto')} · ${counted(done.length, 'contado')}`}>
          {shown.map((line, place) => (
            <CountRow
              key={`${line.product.id} ${line.product.id === read}`}
              line={line}
              isRead={line.product.id === read}
              typed={counts[line.product.id]?.text ?? ''}
              last={place === shown.length - 1}
              onType={(text) => setCounts((now) => ({ ...now, [line.product.id]: { text, at: Date.now() } }))}
            />
          ))}
          <ShowMore {...rest} noun="produtos" />
        </Panel>
      </View>
      <Button
        icon="checkmark"
        label={
          wrong.length > 0
            ? `Ajustar ${counted(wrong.length, 'diferença')}`
            : done.length > 0
              ? 'Tudo confere — concluir'
              : 'Digite as quantidades contadas'
        }
        disabled={done.length === 0}
        onPress={apply}
      />
      <T size={13} tone="muted" style={{ marginTop: sp(12) }}>
        Cada diferença vira um ajuste no histórico do produto (“Contagem de estoque”), então dá para conferir
        depois.
      </T>
    </>
  );
}
