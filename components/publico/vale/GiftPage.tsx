/*
 * Loads one gift card by the code in the address and shows its face, its state and, while there is
 * a balance and no expiry has passed, what to do with it. `Missing` gets the record and the retry,
 * and covers the page without a gift.
 */
import { useCallback } from 'react';

import { ask } from '@/lib/publico/ask';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { CardFace } from './CardFace';
import { CardState } from './CardState';
import { UseCard } from './UseCard';

/** /vale/<code>: a gift card, for the person who got it. */
export default function GiftPage({ id }: PageProps) {
  // The same question as `ahead` asks for this page in `PAGES`: procedure and argument should
  // change together.
  const load = useCallback(() => ask('get_gift_card', { p_code: id }), [id]);
  const { record, found: gift, retry } = useRecord(load);
  const code = id.toUpperCase();
  return (
    <PublicPage title={CLIENT_PAGES.vale.title(gift)}>
      <Missing record={record} retry={retry} title="Vale não encontrado">
        Confira o código recebido ou fale com quem te deu o vale.
      </Missing>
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
