import { dayIn } from '@/lib/fala/day';
import { findAll, type Word } from '@/lib/fala/sentence';
import { iDid, othersDid, toDo } from '@/lib/fala/verbs';
import type { Day } from '@/lib/format/dates';

import { wordIn } from './verbs';

/** "Levou um bolo de 140 fiado", but not "pagou 50 do fiado". */
const ON_CREDIT =
  /(?<!\b(?:d?[oe]s?|tudo) )\bfiad[oa]s?\b|\b(?:fic(?:ou|aram)|saiu) (?:me )?devendo\b|\b(?:pendurou|fiei|a prazo|paga depois)\b/;
const TOOK = othersDid('take');
const hasNotPaid = wordIn(`(?:${TOOK})\\b.* nao (?:me )?pagou`);
const isSale = wordIn(`${iDid('sell', 'take')}|${TOOK}`);
const isSettled = wordIn(
  `(?<!nao (?:me )?)(?:${othersDid('settle')})|${iDid('settle', 'buy')}|recebi|recebemos|gastei|peguei`,
);

/** `isDue`: a day was said on which something is to be paid. */
export const isOnCredit = (text: string, isDue: boolean): boolean =>
  (ON_CREDIT.test(text) || hasNotPaid(text) || (isDue && isSale(text))) && !isSettled(text);

/** What stands before such a day: "que vence", "ela paga só", "pra pagar". */
const IS_DUE = new RegExp(
  String.raw`\b(?:(?:e|que|ja|el[ae]s?|me) )*(?:venc(?:e|eu|ia)|(?:vai|vao|pr?a|para) (?:me )?(?:${toDo('settle')})|paga|pagam|acertam?)(?: so)?\b`,
  'g',
);

/** Say that, not what was taken. */
export const saysCredit = wordIn(
  `fiad[oa]s?|fiei|pendurou|fic(?:ou|aram)|devendo|me|${TOOK}|anota|anotei|marquei`,
);
/** The same, in several words. */
export const SAYS_LATER = /\ba prazo\b|\b(?:e )?(?:el[ae] )?(?:ainda )?(?:paga depois|nao (?:me )?pagou)\b/g;

/** "Da luz que vence dia 15", "ela paga sexta": such a day tells when something is due, not when money moved. */
export function dueIn(words: readonly Word[], today: Day): readonly Word[] {
  for (const { used } of findAll(words, IS_DUE)) {
    const rest = words.slice(words.indexOf(used.at(-1)!) + 1);
    const day = dayIn(rest, { today, ahead: true, roughly: true });
    if (day && day.used[0] === rest[0]) return [...used, ...day.used];
  }
  return [];
}
