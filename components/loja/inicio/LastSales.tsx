/*
 * Shows the newest sales, each opening its details when pressed. Whether there are products is
 * looked up separately from the sales, because it decides what an empty list suggests and whether
 * DemoLink appears. A shop with old sales but no products therefore shows both the list and the
 * link.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';

import { DemoLink } from '@/components/perfil/DemoLink';
import { Button, EmptyState, ListItem, Panel, ShowMore, usePaged } from '@/components/ui';
import { fmtLong } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { METHOD_LABEL, type Sale } from '@/lib/loja/records';
import { newestSales } from '@/lib/loja/sales';
import { products, sales } from '@/lib/loja/stores';

import { useOpenSale } from '../useOpenSale';

/**
 * Page size handed to usePaged in place of its default, to keep this panel short; `rest` feeds
 * ShowMore.
 */
const SHOWN = 6;

export function LastSales() {
  const { items } = sales.use();
  const hasProducts = products.use().items.length > 0;
  const open = useOpenSale();
  const money = useMoney();
  const today = useToday();
  const latest = useMemo(() => newestSales(items), [items]);
  const { shown, rest } = usePaged(latest, undefined, undefined, SHOWN);
  return (
    <>
      <Panel title="Últimas vendas">
        {latest.length === 0 && <NoSales hasProducts={hasProducts} />}
        {shown.map((sale, place) => (
          <ListItem
            key={sale.id}
            title={`Venda nº ${sale.number}${sale.canceled ? ' · cancelada' : ''}`}
            subtitle={`${fmtLong(sale.date, today)} ${sale.time} · ${METHOD_LABEL[sale.method]}`}
            right={money(sale.total)}
            rightTone={toneOf(sale)}
            last={place === shown.length - 1}
            onPress={() => open(sale.id)}
          />
        ))}
        <ShowMore {...rest} noun="vendas" />
      </Panel>
      {!hasProducts && <DemoLink />}
    </>
  );
}

/**
 * Cancellation is tested first, so a sale that was paid and then canceled is muted rather than
 * green. Of the others, the unpaid ones get the warning tone.
 */
function toneOf({ canceled, paid }: Sale) {
  if (canceled) return 'muted';
  return paid ? 'green' : 'warn';
}

/** The first step is another one as long as there is nothing to sell. */
function NoSales({ hasProducts }: { hasProducts: boolean }) {
  const { push } = useRouter();
  const sell = () => push('/vender');
  // Opens the product screen with the word `novo` where the id of an existing product would stand.
  const create = () => push({ pathname: '/produto/[id]', params: { id: 'novo' } });
  return (
    <EmptyState
      inPanel
      icon="receipt-outline"
      title="Nenhuma venda ainda"
      text={
        hasProducts
          ? 'Toque em Vender para registrar a primeira.'
          : 'Cadastre seus produtos e comece a vender.'
      }
      action={
        <Button label={hasProducts ? 'Vender' : 'Cadastrar produto'} onPress={hasProducts ? sell : create} />
      }
    />
  );
}
