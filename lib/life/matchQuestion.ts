import { fold } from '@/lib/format/search';

import type { LifeAnswer } from './records';

/** In the order in which they are tried: "quanto posso guardar" asks for a goal, not for what can be spent. */
const WORDS: [id: LifeAnswer['id'], words: RegExp][] = [
  ['meta', /guard|meta|reserva|poup|investir|junt/],
  ['orcamento', /orcamento|demais|economiz|cortar|limite|categoria/],
  ['gastar', /gastar|gasto|posso|sobr|semana|dinheiro|saldo/],
  ['pagar', /pagar|pago|conta|boleto|venc|atras|fatura/],
  ['negocio', /negocio|client|vend|fatur|cobr|agenda|marketing|post/],
];

/** The answer to a question in the person's own words, if it is one of these. */
export function matchQuestion(text: string, answers: LifeAnswer[]): LifeAnswer | null {
  const asked = fold(text);
  const answer = (id: LifeAnswer['id']) => answers.find((one) => one.id === id);
  const [id] = WORDS.find(([id, words]) => words.test(asked) && answer(id)) ?? [];
  return (id && answer(id)) ?? null;
}
