import { useCallback } from 'react';

import { T } from '@/components/ui/T';
import { ask } from '@/lib/publico/ask';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Card } from '../frame/Card';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { CardFace } from './CardFace';
import { CardState } from './CardState';
import { UseCard } from './UseCard';

/** /vale/<code>: a gift card, for the person who got it. */
export default function GiftPage({ id }: PageProps) {
  const load = useCallback(() => ask('get_gift_card', { p_code: id }), [id]);
  const { record, retry } = useRecord(load);
  const gift = typeof record === 'object' ? record.found : null;
  const code = id.toUpperCase();
  return (
    <PublicPage title={CLIENT_PAGES.vale.title(gift)}>
      {record === 'offline' && <OfflineCard onRetry={retry} />}
      {record === 'loading' && <LoadingCard />}
      {typeof record === 'object' && !gift && (
        <Card>
          <T size={20} weight="800" heading={1}>
            Vale não encontrado
          </T>
          <T tone="muted">Confira o código recebido ou fale com quem te deu o vale.</T>
        </Card>
      )}
      {gift && (
        <>
          <CardFace gift={gift} code={code} />
          <CardState gift={gift} />
          {gift.balance > 0 && !gift.expired && <UseCard code={code} slug={gift.booking_slug} />}
        </>
      )}
    </PublicPage>
  );
}
