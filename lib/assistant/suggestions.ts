/*
 * Offers questions that fit the areas a person has open. `suggestions` filters a fixed list by
 * area, while `closest` ranks the titles of the intents by the concepts they share with a text and
 * fills up with that list. Both keep the order of their source where nothing ranks higher.
 */
import { STOP_WORDS } from '@/lib/fala/words/lists';

import { INTENTS } from './intents';
import { allowed, hasBusiness, isOpen } from './language/query';
import { tokens } from './language/tokens';
import type { AssistantContext } from './records';

type Areas = Pick<AssistantContext, 'areas' | 'locked'>;

const services = (d: Areas) => isOpen(d, 'servicos');
const shop = (d: Areas) => isOpen(d, 'loja');
const household = (d: Areas) => allowed({ area: 'casa' }, d);

const QUESTIONS: [question: string, isOffered: (d: Areas) => boolean][] = [
  ['Quanto faturei este mês?', hasBusiness],
  ['Quem vem hoje?', services],
  ['Quem está me devendo?', hasBusiness],
  ['O que está acabando no estoque?', shop],
  ['Quanto posso gastar por semana?', household],
  ['Onde eu mais gastei este mês?', household],
  ['Quais contas vencem esta semana?', household],
  ['Quem sumiu e eu devo chamar?', services],
  ['Como estão minhas metas?', household],
];

/** What one could ask, for someone who has asked nothing yet. */
export const suggestions = (d: Areas): string[] =>
  QUESTIONS.filter(([, isOffered]) => isOffered(d)).map(([question]) => question);

/** Their titles ask for nothing by themselves: they lack a name. */
const NO_QUESTION = ['oi', 'saldo_conta', 'conta_especifica', 'cliente', 'pacote', 'estoque_produto'];

/** The questions nearest to one that has no answer. */
export function closest(text: string, d: Areas): string[] {
  // Stop words go first, or any two questions would seem near through their small words.
  const asked = new Set(tokens(text).canon.filter((concept) => !STOP_WORDS.has(concept)));
  const near = INTENTS.filter((intent) => allowed(intent, d) && !NO_QUESTION.includes(intent.id))
    .map(({ title }) => ({ title, score: tokens(title).canon.filter((one) => asked.has(one)).length }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map(({ title }) => title);
  // Near titles come first, and the Set drops a suggestion that repeats one. Two near titles leave
  // room for one suggestion.
  return [...new Set([...near, ...suggestions(d)])].slice(0, 3);
}
