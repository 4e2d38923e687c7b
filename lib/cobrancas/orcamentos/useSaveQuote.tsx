import { useBusinessName } from '@/lib/perfil/useBusinessName';
import { useToast } from '@/lib/toast/useToast';

import { isForAnother, type QuoteFields } from './quoteForm';
import type { Quote } from './records';
import { quotes } from './stores';
import { newQuoteToken } from './token';

const UNANSWERED = {
  status: 'enviado',
  respondedAt: null,
  responseName: null,
  responseMessage: null,
  appointmentId: null,
} as const;

/** Saves what was typed: as a new quote, or over the one that was opened. */
export function useSaveQuote(edited?: Quote): (fields: QuoteFields) => Promise<Quote> {
  const { items, save, update } = quotes.use();
  const nameOfBusiness = useBusinessName();
  const { show } = useToast();
  return async (fields) => {
    // It stands at the head of each quote.
    if (items.length === 0) await nameOfBusiness();
    // The link that was sent stays good, also when another device has deleted the quote meanwhile.
    const saved =
      (edited &&
        update(edited.id, { ...fields, ...(isForAnother(edited, fields) && { token: newQuoteToken() }) })) ??
      save({ ...UNANSWERED, token: edited?.token ?? newQuoteToken(), ...fields });
    show(edited ? 'Orçamento atualizado.' : 'Orçamento criado. Envie o link para o cliente.');
    return saved;
  };
}
