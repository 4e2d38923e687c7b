/*
 * Lists the first few products that run low, each with its stock beside its minimum, and leads to
 * the filtered product list or to a single product. It keeps no state of its own: the products
 * come from `useLowStock`, the quantities from the stock map of the shop's provider.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import { useLoja } from '@/lib/loja/LojaProvider';
import { useLowStock } from '@/lib/loja/useLowStock';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What has to be bought again soon, as far as there is any. */
export function LowStockCard({ max = 3 }: { max?: number }) {
  const { push } = useRouter();
  const { c } = useTheme();
  const { stock } = useLoja();
  const low = useLowStock();
  // The title still counts all of `low`: with 5 products and a max of 3 it says 5 above three
  // rows.
  const shown = low.slice(0, max);
  // An empty panel would only take up room, so nothing at all is drawn.
  if (shown.length === 0) return null;
  return (
    <Panel
      title={`Estoque baixo (${low.length})`}
      action="Ver produtos"
      onAction={() => push({ pathname: '/produtos', params: { filtro: 'baixo' } })}
    >
      {shown.map(({ id, name, minStock, unit }) => (
        <ListItem
          key={id}
          icon="alert-circle-outline"
          iconColor={c.warn}
          iconBg={c.warnSoft}
          title={name}
          subtitle={`Mínimo ${numStr(minStock)} ${unit}`}
          right={`${numStr(stock.get(id) ?? 0)} ${unit}`}
          rightTone="warn"
          accessibilityLabel={`${name}: estoque baixo`}
          onPress={() => push({ pathname: '/produto/[id]', params: { id } })}
        />
      ))}
    </Panel>
  );
}
