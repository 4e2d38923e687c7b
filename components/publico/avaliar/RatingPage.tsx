/*
 * Loads the visit behind the token and shows either the form or, once a rating has gone through,
 * the thanks card. `sentStars` decides between the two, and both need the loaded visit.
 */
import { useState } from 'react';

import { useRating } from '@/lib/publico/useRating';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { RatingForm } from './RatingForm';
import { Thanks } from './Thanks';

/** /avaliar/<token>: where a client rates a visit. */
export default function RatingPage({ id: token }: PageProps) {
  const { record, found: rating, retry, replace } = useRating(token);
  // Null until something is sent from this page. An earlier rating in the record doesn't count, so
  // whoever comes back gets the form again, not the thanks.
  const [sentStars, setSentStars] = useState<number | null>(null);
  return (
    <PublicPage title={CLIENT_PAGES.avaliar.title()}>
      <Missing record={record} retry={retry} title="Link indisponível">
        A avaliação fica disponível depois do atendimento realizado.
      </Missing>
      {rating && sentStars !== null && <Thanks rating={rating} stars={sentStars} />}
      {rating && sentStars === null && (
        <RatingForm
          token={token}
          rating={rating}
          onSent={(stored, stars) => {
            // The backend's reply replaces the loaded visit, so `Thanks` takes the name and the
            // link from it.
            replace(stored);
            setSentStars(stars);
          }}
        />
      )}
    </PublicPage>
  );
}
