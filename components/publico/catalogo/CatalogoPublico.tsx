/*
 * Loads a shop's catalog and ties the product list, the order form and the bar at the bottom to
 * one order. `useOrder` makes that order from the catalog, and its result is handed to all three,
 * so a tap on a product shows in each of them. The form and the bar are there only while the order
 * holds at least one item.
 */
import { useCallback } from 'react';

import { ask } from '@/lib/publico/ask';
import { DEMO_CATALOG } from '@/lib/publico/catalogo/demo';
import { useOrder } from '@/lib/publico/catalogo/useOrder';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { Closed } from './Closed';
import { Goods } from './Goods';
import { MadeWith } from './MadeWith';
import { OrderBar } from './OrderBar';
import { OrderCard } from './OrderCard';
import { ShopHeader } from './ShopHeader';

/** /catalogo/<slug>: what a shop sells, and an order that goes to it by WhatsApp. */
export default function CatalogoPublico({ id: slug, query }: PageProps) {
  const isDemo = query.demo === '1';
  // Remembered so that `useRecord` gets the same function until the slug or the demo mode changes.
  // The demo asks no backend and ignores the slug.
  const load = useCallback(
    () => (isDemo ? Promise.resolve(DEMO_CATALOG) : ask('get_public_catalog', { p_slug: slug })),
    [slug, isDemo],
  );
  // `record` is compared with 'offline' and 'loading'; an object without a `catalog` means that an
  // answer came but there is nothing to show, which is when `Closed` appears.
  const { record, found: catalog, retry } = useRecord(load);
  // Called before the catalog is there, too, as a hook can't stand behind a condition.
  const order = useOrder(catalog);
  const hasOrder = order.count > 0;
  return (
    <PublicPage
      title={CLIENT_PAGES.catalogo.title(catalog)}
      description={catalog ? `Veja os produtos de ${catalog.shop} e faça o pedido pelo WhatsApp.` : undefined}
      unbranded
      wide
      bar={hasOrder && <OrderBar order={order} canSend={!!catalog?.whatsapp} />}
    >
      {record === 'offline' && <OfflineCard onRetry={retry} />}
      {record === 'loading' && <LoadingCard />}
      {typeof record === 'object' && !catalog && <Closed />}
      {catalog && (
        <>
          <ShopHeader catalog={catalog} />
          <Goods products={catalog.products} order={order} />
          {hasOrder && <OrderCard order={order} />}
          <MadeWith />
        </>
      )}
    </PublicPage>
  );
}
