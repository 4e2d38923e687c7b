import { useState } from 'react';

import { T } from '@/components/ui/T';
import { useIntake } from '@/lib/publico/useIntake';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Card } from '../frame/Card';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { FormCards } from './FormCards';
import { SentCard } from './SentCard';

/** /ficha/<token>: where a client answers what the professional asks before a visit, and signs it. */
export default function FormPage({ id: token }: PageProps) {
  const { record, retry } = useIntake(token);
  const [isSent, setSent] = useState(false);
  const form = typeof record === 'object' ? record.found : null;
  return (
    <PublicPage title={CLIENT_PAGES.ficha.title(form)}>
      {record === 'offline' && <OfflineCard onRetry={retry} />}
      {record === 'loading' && <LoadingCard />}
      {typeof record === 'object' && !form && (
        <Card>
          <T size={20} weight="800" heading={1}>
            Link indisponível
          </T>
          <T tone="muted">Este link venceu ou não existe. Peça um novo ao profissional.</T>
        </Card>
      )}
      {form && (isSent || form.done) && <SentCard form={form} isNew={isSent} />}
      {form && !isSent && !form.done && <FormCards token={token} form={form} onSent={() => setSent(true)} />}
    </PublicPage>
  );
}
