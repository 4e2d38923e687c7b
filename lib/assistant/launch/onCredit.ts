import { dayIn } from '@/lib/fala/day';
import { bareText, findAll, type Word } from '@/lib/fala/sentence';
import { iDid, othersDid, toDo } from '@/lib/fala/verbs';
import { wordIn } from '@/lib/fala/words/wordIn';
import { isValidDate, type Day } from '@/lib/format/dates';
import { daysBetween } from '@/lib/pessoal/days';

const LATER = 'paga (?:depois|na proxima|outro dia)';
/** "Levou um bolo de 140 fiado", but not "pagou 50 do fiado". */
const saysOnCredit = wordIn(
  `(?<!\\b(?:d?[oe]s?|tudo) )fiad[oa]s?|(?:fic(?:ou|aram)|saiu) (?:me )?devendo|pendurou|fiei|a prazo|${LATER}`,
);
const TOOK = othersDid('take');
const hasNotPaid = wordIn(`(?:${TOOK})\\b.* nao (?:me )?pagou`);
const isSale = wordIn(`${iDid('sell', 'hand')}|${TOOK}|ficou com`);
const isSettled = wordIn(
  `(?<!nao (?:me )?)(?:${othersDid('settle')})|${iDid('settle', 'buy', 'get')}|gastei|peguei`,
);

/** `isDue`: a day was said on which something is to be paid. */
export const isOnCredit = (text: string, isDue: boolean): boolean =>
  (saysOnCredit(text) || hasNotPaid(text) || (isDue && isSale(text))) && !isSettled(text);

/** What stands before such a day: "que vence", "ela paga só", "pra pagar". */
const IS_DUE = new RegExp(
  String.raw`\b(?:(?:e|que|ja|el[ae]s?|me|com|o) )*(?:venc[a-z]+|(?:vou|vai|vao|pr?a|para|a) (?:me )?(?:${toDo('settle', 'earn')})|paga|pagam|acertam?|resto)(?: (?:so|era|foi))?\b`,
  'g',
);

/** Say that, not what was taken. */
export const saysCredit = wordIn(
  `fiad[oa]s?|fiei|pendurou|fic(?:ou|aram)|devendo|${TOOK}|${iDid('note', 'book')}`,
);
/** The same, in several words. */
export const SAYS_LATER = new RegExp(
  String.raw`\b(?:a prazo|(?:e )?(?:el[ae] )?(?:ainda )?(?:${LATER}|nao (?:me )?pagou))\b`,
  'g',
);

/** "Da luz que vence dia 15", "ela paga sexta": such a day tells when something is due, not when money moved. */
export function dueIn(words: readonly Word[], today: Day): readonly Word[] {
  for (const { used } of findAll(words, IS_DUE)) {
    const rest = words.slice(words.indexOf(used.at(-1)!) + 1);
    const day = dayIn(rest, { today, ahead: true, roughly: true });
    if (day && day.used[0] === rest[0]) return [...used, ...day.used];
  }
  return [];
}

/** "Vendi 80, metade agora, metade dia 20" and "fechou por 600 e deu metade" are neither paid nor owed as a whole. */
export const isSplit = wordIn(
  String.raw`\d.* (?:${iDid('give', 'get')}|${othersDid('give')}) (?:so )?(?:a )?metade|(?:${iDid('sell')})\b.* (?:agora|hoje|a vista|de (?:entrada|sinal))(?: e)? (?:[ao] )?(?:(?:outra )?metade|resto|restante|[\d.,]+ (?:reais )?(?:dia|depois|daqui))`,
);

/**
 * The day on which money moved, or null where it hasn't yet. "Recebi do bolo pra sábado", "recebi o corte do dia 2" and, said
 * on the 13th, "paguei a luz do dia 15" tell when the thing is or was: the money moved today.
 */
export function movedOn(words: readonly Word[], today: Day): { date?: Day; used?: readonly Word[] } | null {
  const day = dayIn(words, { today, ahead: false, roughly: true });
  if (!day || !isValidDate(day.value)) return {};
  const { value, used } = day;
  const said = bareText(words);
  const next = dayIn(used, { today, ahead: true, roughly: true })?.value ?? value;
  const isNear = value > today || daysBetween(today, next) < daysBetween(value, today);
  // "Consulta 250 reais sexta" may well be still to come.
  if (next > today && isNear && !isDone(said)) return null;
  const lead = used[0]!.bare;
  const isOfThing =
    /^d[aeo]$/.test(lead) || OF_WHO.test(bareText(words.slice(0, words.indexOf(used[0]!))))
      ? comesIn(said) || (next > today && isNear && pays(said))
      : next > today && /^(?:pr[ao]|para|ate)$/.test(lead);
  if (isOfThing) return { used };
  return value > today ? null : { date: value < today ? value : undefined, used };
}
/** "Da blusa que levou mês passado." */
const OF_WHO = /\bque (?:[a-z]+ )?[a-z]{2,}(?:[oei]u|ram|va)$/;
const pays = wordIn(iDid('settle'));
const comesIn = wordIn(`${iDid('get')}|${othersDid('give')}`);
const isDone = wordIn(
  `${iDid('spend', 'earn', 'sell', 'hand')}|${othersDid('give', 'take', 'come', 'leave')}|foi|foram`,
);
