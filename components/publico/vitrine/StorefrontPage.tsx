/*
 * Loads the public record of a business by its slug and lays out the storefront. `useRecord` takes
 * the request and gives back its state, the business once found, and a way to retry; `Missing`
 * gets the state and the retry, and the sections wait for the business. Optional sections are left
 * out when they have nothing to show, while `Services` tells of an empty list itself.
 */
import { useCallback } from 'react';

import { ask } from '@/lib/publico/ask';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { Hero } from './Hero';
import { Hours } from './Hours';
import { Packages } from './Packages';
import { Reviews } from './Reviews';
import { Services } from './Services';
import { Team } from './Team';

/** /p/<slug>: who the business is, what it costs, what clients say, and a button to book. */
export default function StorefrontPage({ id: slug }: PageProps) {
  // Stays the same function until the slug changes, so `useRecord` is not handed a new one at each
  // render.
  const load = useCallback(() => ask('get_public_agenda', { p_slug: slug }), [slug]);
  // `business` is not there on the first render, and the title of the page has to cope with that.
  const { record, found: business, retry } = useRecord(load);
  return (
    <PublicPage title={CLIENT_PAGES.p.title(business)}>
      <Missing record={record} retry={retry} title="Página indisponível">
        Este link não está ativo.
      </Missing>
      {business && (
        <>
          <Hero slug={slug} business={business} />
          <Services slug={slug} services={business.services} />
          {business.packages.length > 0 && <Packages slug={slug} business={business} />}
          {business.members.length > 0 && <Team slug={slug} business={business} />}
          {business.hours && <Hours hours={business.hours} />}
          {business.reviews.length > 0 && <Reviews reviews={business.reviews} />}
        </>
      )}
    </PublicPage>
  );
}
