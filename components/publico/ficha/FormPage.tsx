/*
 * Loads a form by its token and shows either the questions or the card that says it was sent.
 * Missing covers the answers that bring no form.
 */
import { useState } from 'react';

import { useIntake } from '@/lib/publico/useIntake';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { FormCards } from './FormCards';
import { SentCard } from './SentCard';

/** /ficha/<token>: where a client answers what the professional asks before a visit, and signs it. */
export default function FormPage({ id: token }: PageProps) {
  const { record, found: form, retry } = useIntake(token);
  // The loaded form keeps done as it was, so a successful sending is remembered here. It also
  // tells SentCard whether to speak of now or of earlier.
  const [isSent, setSent] = useState(false);
  return (
    <PublicPage title={CLIENT_PAGES.ficha.title(form)}>
      <Missing record={record} retry={retry} title="Link indisponível">
        Este link venceu ou não existe. Peça um novo ao profissional.
      </Missing>
      {form && (isSent || form.done) && <SentCard form={form} isNew={isSent} />}
      {form && !isSent && !form.done && <FormCards token={token} form={form} onSent={() => setSent(true)} />}
    </PublicPage>
  );
}
