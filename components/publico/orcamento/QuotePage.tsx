/*
 * Loads a quote by the id from the address and shows its headline, its card and the way to answer.
 * `useQuote` holds the state they share: `Missing` gets the record and the retry, `AnswerArea` the
 * whole state. Once an answer has gone through, the quote found here is the updated one, and
 * headline and card follow it.
 */
import { T } from '@/components/ui/T';
import type { PublicQuote } from '@/lib/publico/answers';
import { useQuote } from '@/lib/publico/useQuote';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { AnswerArea } from './AnswerArea';
import { QuoteCard } from './QuoteCard';

/** /o/<token>: a client reads a quote and accepts or refuses it. */
export default function QuotePage({ id }: PageProps) {
  const state = useQuote(id);
  const { record, found: quote } = state;
  return (
    <PublicPage title={CLIENT_PAGES.o.title(quote)}>
      <Missing record={record} retry={state.retry} title="Orçamento não encontrado">
        Confira o link recebido ou fale com o profissional.
      </Missing>
      {quote && (
        <>
          <T size={13} weight="700" tone="accent" style={{ letterSpacing: 1, marginBottom: -12 }}>
            {quote.client_first_name ? `OLÁ, ${quote.client_first_name.toUpperCase()}` : 'ORÇAMENTO'}
          </T>
          <T size={28} weight="800" heading={1} accessibilityLiveRegion="polite">
            {headlineOf(quote)}
          </T>
          <QuoteCard quote={quote} />
          <AnswerArea quote={quote} state={state} />
          <T size={13} tone="muted" style={{ textAlign: 'center' }}>
            Link pessoal deste orçamento. Não compartilhe.
          </T>
        </>
      )}
    </PublicPage>
  );
}

/**
 * An answer counts before the expiry: accepted and past its date still reads 'Orçamento aceito!'.
 * With `||` an empty title falls back to 'Seu orçamento', just as a missing one would.
 */
function headlineOf({ status, expired, title }: PublicQuote): string {
  if (status === 'aceito') return 'Orçamento aceito!';
  if (status === 'recusado') return 'Orçamento recusado';
  return expired ? 'Orçamento vencido' : title || 'Seu orçamento';
}
