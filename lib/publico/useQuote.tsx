/*
 * Loads a quote by its token and sends the client's answer to it. The quote that comes back
 * replaces the record held by `useRecord`, so the page shows it without loading again.
 */
import { useCallback, useState } from 'react';

import type { PublicQuote } from './answers';
import { ask } from './ask';
import { refusalText, type Refusals } from './refusals';
import { useRecord } from './useRecord';

export type QuoteAnswer = 'aceito' | 'recusado';

const REFUSALS: Refusals = [
  ['vencido', 'Este orçamento venceu. Peça um novo ao profissional.'],
  ['respondido', 'Este orçamento já foi respondido.'],
];

/** The quote behind a personal link, and its client's answer. */
export function useQuote(token: string) {
  // `useRecord` loads again whenever this function changes; a new one on each render would make it
  // load without end.
  const load = useCallback(() => ask('get_quote', { p_token: token }), [token]);
  const { record, found, retry, replace } = useRecord(load);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);

  /** True once the page shows something new: the answer, or the quote as the professional has changed it meanwhile. */
  const answer = async (
    shown: PublicQuote,
    action: QuoteAnswer,
    { name, message }: { name: string; message: string },
  ): Promise<boolean> => {
    // Only accepting needs a name, of two characters after trimming: " A " stops here, while a
    // refusal without a name sends null.
    if (action === 'aceito' && name.trim().length < 2) {
      setError('Informe seu nome para aceitar.');
      return false;
    }
    setBusy(true);
    setError(null);
    try {
      const quote = await ask('respond_quote', {
        p_token: token,
        p_action: action,
        p_name: name || null,
        p_message: message || null,
        p_version: shown.version,
      });
      replace(quote);
      // A quote that comes back as "enviado" is on the page by now, so the result is still true,
      // along with a request to check it.
      if (quote?.status === 'enviado') setError('O orçamento mudou. Confira antes de responder.');
      return true;
    } catch (refusal) {
      setError(refusalText(refusal, REFUSALS, 'Não foi possível enviar agora. Tente de novo.'));
      return false;
    } finally {
      setBusy(false);
    }
  };
  return { record, found, retry, busy, error, answer, forgetError: () => setError(null) };
}

export type QuoteState = ReturnType<typeof useQuote>;
