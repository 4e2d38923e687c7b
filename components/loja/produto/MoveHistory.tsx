/*
 * Shows the newest moves of one product, taken from the shared store of moves and drawn as a list
 * of signed quantities. Nothing is written here, and a product without moves gets no panel at all.
 */
import { useMemo } from 'react';

import { ListItem, Panel } from '@/components/ui';
import { compare } from '@/lib/format/compare';
import { fmtShort } from '@/lib/format/dates';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { MOVE_KIND_LABEL, type Product } from '@/lib/loja/records';
import { moves } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

const SHOWN = 15;

/** The last things that happened to the stock of a product. */
export function MoveHistory({ product: { id, unit } }: { product: Product }) {
  const money = useMoney();
  const today = useToday();
  const { items } = moves.use();
  const { c } = useTheme();
  // `filter` makes a new array, so the sort in place leaves the store's own list alone. Equal
  // `createdAt` values give 0, and then the dates decide, with the arguments swapped as well. The
  // cut has to come last, or newer moves could be missing.
  const last = useMemo(
    () =>
      items
        .filter(({ productId }) => productId === id)
        .sort((a, b) => b.createdAt - a.createdAt || compare(b.date, a.date))
        .slice(0, SHOWN),
    [items, id],
  );
  if (last.length === 0) return null;
  // The sign of `qty` picks the look: 5 gets a plus, a green icon and the arrow down, while -2
  // gets the muted arrow up. Zero falls in with the second group. The unit cost appears just for
  // an `entrada`, and not when it is zero or absent.
  return (
    <Panel title="Histórico">
      {last.map(({ id: key, kind, qty, date, note, unitCost }) => (
        <ListItem
          key={key}
          icon={qty > 0 ? 'arrow-down-outline' : 'arrow-up-outline'}
          iconColor={qty > 0 ? c.green : c.muted}
          iconBg={c.surface2}
          title={`${MOVE_KIND_LABEL[kind]} · ${qty > 0 ? '+' : ''}${numStr(qty)} ${unit}`}
          subtitle={[fmtShort(date, today), note].filter(Boolean).join(' · ')}
          right={kind === 'entrada' && unitCost ? money(unitCost) : undefined}
          wrap
        />
      ))}
    </Panel>
  );
}
