import { useState } from 'react';

import { T } from '@/components/ui/T';
import { useRating } from '@/lib/publico/useRating';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Card } from '../frame/Card';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { RatingForm } from './RatingForm';
import { Thanks } from './Thanks';

/** /avaliar/<token>: where a client rates a visit. */
export default function RatingPage({ id: token }: PageProps) {
  const { record, retry, replace } = useRating(token);
  const [sentStars, setSentStars] = useState<number | null>(null);
  const rating = typeof record === 'object' ? record.found : null;
  return (
    <PublicPage title={CLIENT_PAGES.avaliar.title()}>
      {record === 'offline' && <OfflineCard onRetry={retry} />}
      {record === 'loading' && <LoadingCard />}
      {typeof record === 'object' && !rating && (
        <Card>
          <T size={20} weight="800" heading={1}>
            Link indisponível
          </T>
          <T tone="muted">A avaliação fica disponível depois do atendimento realizado.</T>
        </Card>
      )}
      {rating && sentStars !== null && <Thanks rating={rating} stars={sentStars} />}
      {rating && sentStars === null && (
        <RatingForm
          token={token}
          rating={rating}
          onSent={(stored, stars) => {
            replace(stored);
            setSentStars(stars);
          }}
        />
      )}
    </PublicPage>
  );
}
