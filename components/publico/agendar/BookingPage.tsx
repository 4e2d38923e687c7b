/*
 * Wraps the booking in the look of the business, for a real visit as well as for a preview.
 */
import type { Preview } from '@/lib/publico/preview';
import { usePublicStyle } from '@/lib/publico/usePageStyle';

import { PublicStyled } from '../frame/PublicStyled';
import type { PageProps } from '../pageProps';

import { PublicBooking } from './PublicBooking';

/** /agendar/<slug> */
export default function BookingPage({ id, query, preview }: PageProps & { preview?: Preview }) {
  // A preview brings its own style, so the slug is not passed along to find one.
  const style = usePublicStyle(preview ? { local: preview.style } : { slug: id });
  return (
    <PublicStyled style={style} brand={preview?.brand}>
      <PublicBooking slug={preview?.slug ?? id} query={query} ps={style} demo={preview?.agenda} />
    </PublicStyled>
  );
}
