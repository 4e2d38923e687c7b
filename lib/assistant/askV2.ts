/*
 * Turns one typed sentence into a reply by trying four readings in a fixed order: a reminder, a
 * transfer, a money entry and, last, a question. The first reading that isn't null wins, so a
 * sentence one reader refuses falls through to the next. For a question, the words, the period and
 * the clients named are gathered into one query, the intents score it, and the best score that
 * reaches the threshold writes the reply. The other readings answer with a draft or a link to a
 * form. A map at module level remembers which intent each proposed follow-up belongs to.
 */
import { isActive } from '@/lib/agenda/isActive';
import { asksOften, parseReminder } from '@/lib/agenda/lembretes/parseReminder';
import { kept } from '@/lib/data/kept';
import type { Client } from '@/lib/data/records';
import { corrected } from '@/lib/fala/corrected';
import { personIn } from '@/lib/fala/person';
import { textOf, wordsOf, type Word } from '@/lib/fala/sentence';
import { norm } from '@/lib/fala/words/norm';
import { addDays, toMillis } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { WD_LONG } from '@/lib/format/weekdays';
import { wayFrom } from '@/lib/home/wayFrom';
import { attempt } from '@/lib/life/attempt';
import { payableAhead } from '@/lib/negocio/dinheiro/expectedIn';
import type { MoneyRow } from '@/lib/negocio/dinheiro/records';
import { whatOf } from '@/lib/negocio/dinheiro/rowText';
import { runsBusiness } from '@/lib/theme/areas';

import { dayWord } from './dayWord';
import { INTENTS } from './intents';
import { asksForOthers } from './language/asksForOthers';
import { list } from './language/list';
import { parsePeriod } from './language/parsePeriod';
import { allowed, isInUse } from './language/query';
import { tokens } from './language/tokens';
import { wholeBill } from './launch/billPaidBy';
import { debtsPaidBy } from './launch/debtsPaidBy';
import { ON_CREDIT } from './launch/meant';
import { parseLaunch } from './launch/parseLaunch';
import { parseTransfer } from './launch/parseTransfer';
import { leftOut, lockedReply } from './locked';
import { debts, moneyOf, within } from './measures';
import type {
  AssistantAnswer,
  AssistantContext,
  AssistantIntent,
  AssistantQuery,
  LaunchCommand,
} from './records';
import { suggestions } from './suggestions';

/** Below it, a question only has words in common with an intent. */
const ENOUGH = 3;

/** Answers a question, or reads what it asks to be written down, all on the device. Null when nothing fits. */
export function askV2(typed: string, context: AssistantContext): AssistantAnswer | null {
  // The readers below get the corrected text, never what was typed. The blank check comes after
  // the correction, so nothing but spaces ends here with null.
  const question = corrected(typed, context.today);
  if (!question.trim()) return null;
  return (
    remind(question, context) ??
    move(question, context) ??
    enter(question, context) ??
    answer(question, context)
  );
}

function remind(
  question: string,
  { today, now = '12:00', profile }: AssistantContext,
): AssistantAnswer | null {
  // The opening hours of all days in one flat list, empty when the profile has no booking hours.
  const work = Object.values(profile?.booking?.hours ?? {}).flat();
  // The clock is the one in the context, not the device's. Without a time it stands at noon, which
  // is what relative times are then counted from.
  const reminder = parseReminder(question, new Date(toMillis(today, now)), work);
  return (
    reminder && {
      id: 'lembrete',
      q: 'Lembrete',
      a: `Vou lembrar: ${reminder.text}, ${dayWord(reminder.date, today)} às ${reminder.time}${asksOften(reminder) ? ', só uma vez' : ''}.`,
      tone: 'info',
      reminder,
      next: ['Quais contas vencem esta semana?', 'O que fazer hoje?'],
    }
  );
}

/** Between one's own accounts: the form asks from which one. */
function move(question: string, context: AssistantContext): AssistantAnswer | null {
  const transfer = parseTransfer(question, context);
  // Null here isn't a refusal: the sentence still goes on to be read as an entry or a question.
  if (!transfer || !allowed({ area: 'casa' }, context)) return null;
  const { amount, from, to, date } = transfer;
  const form = new URLSearchParams({ tipo: 'transferencia', valor: String(amount), data: date });
  // Only the accounts that were recognised go into the link. A missing side stays out of it
  // altogether, rather than being sent empty.
  if (from) form.set('de', from.id);
  if (to) form.set('para', to.id);
  return {
    id: 'transferencia',
    q: 'Transferência',
    a: `${brl(amount)} para ${to?.name ?? 'outra conta sua'}: o dinheiro muda de conta e não conta como gasto.`,
    tone: 'info',
    href: `/pessoal/lancamento/novo?${form}`,
    cta: 'Registrar transferência',
    next: ['Qual é o meu saldo?', 'Como estão minhas metas?'],
  };
}

function enter(question: string, context: AssistantContext): AssistantAnswer | null {
  // Paying a whole bill is tried only when the sentence isn't an entry in itself.
  const launch = parseLaunch(question, context) ?? wholeBill(question, context);
  if (!launch) return null;
  const { among = [], onCredit } = launch;
  // Selling on credit belongs to a business. Without one, the sentence is left to be read as a
  // question.
  if (onCredit && !runsBusiness(context.areas)) return null;
  const sale = { area: 'servicos' } as const;
  // The area is forced to "servicos" for this check, so the areas the person has chosen don't
  // decide it; the rest of the context still does.
  if (onCredit && !allowed(sale, { ...context, areas: ['servicos'] })) {
    return { id: 'fiado', ...lockedReply(sale, context) };
  }
  // Who owes nothing has only given money: whose it is may stay open.
  const owes = ({ id }: Client) => debts(context).rows.some(({ clientId }) => clientId === id);
  // Counted by name, not by client: "Ana Lima" and "Ana Souza" make two and can be told apart,
  // while two clients both called "Ana Lima" make one, and asking by name would settle nothing.
  const isDistinct = new Set(among.map(({ name }) => name)).size > 1;
  if (isDistinct && (onCredit || among.some(owes)) && !debtsPaidBy(launch, context)) {
    return { id: 'qual_cliente', ...whichOne(among, (client) => withName(question, client, context)) };
  }
  // Runs after the question of which client, because the visit is looked up by the client's id.
  const noted = onCredit && unpaidVisit(launch, context);
  if (noted) return notedDebt(noted, context);
  const next = ['Quanto gastei hoje?', 'Qual é o meu saldo?'];
  return { id: 'lancar', q: 'Lançamento', a: '', tone: 'info', launch, next };
}

/** "A Lívia ficou devendo 50", who was here a few days ago: as a sale on credit it would be asked for twice. */
function unpaidVisit(
  { clientId, amount, date, description }: LaunchCommand,
  context: AssistantContext,
): MoneyRow | undefined {
  // The window ends on the day of the entry, or today without one, and opens seven days earlier:
  // for 2026-03-18 it starts on 2026-03-11.
  const { today, now = '12:00' } = context;
  const to = date ?? today;
  const isRecent = within({ from: addDays(to, -7), to });
  // Debts come first in the list, so they win over visits still to be paid when both match. Client
  // and amount must be equal, the visit must have begun by now, and a description other than the
  // plain one for credit means something else was sold, so no visit is taken for it.
  return [...debts(context).rows, ...payableAhead(moneyOf(context))].find(
    (row) =>
      row.kind === 'visit' &&
      toMillis(row.date, row.record.time) <= toMillis(today, now) &&
      row.clientId === clientId &&
      row.amount === amount &&
      isRecent(row) &&
      description === ON_CREDIT,
  );
}

function notedDebt(row: MoneyRow, { today }: AssistantContext): AssistantAnswer {
  const what = `${brl(row.amount)} de ${whatOf(row)}`;
  const answer: AssistantAnswer = {
    id: 'fiado',
    q: 'Fiado',
    a: `${what} já está em Cobranças.`,
    tone: 'info',
    href: '/cobrancas',
    cta: 'Ver cobranças',
    next: ['Quem me deve?'],
  };
  // A visit that is still active has to be concluded before it shows up among the debts, so the
  // reply leads to the visit instead. The check on the kind also lets the record be read as a
  // visit below.
  if (row.kind !== 'visit' || !isActive(row.record)) return answer;
  const { id, date, time } = row.record;
  const when = `${dayWord(date, today)} às ${time}`;
  return {
    ...answer,
    a: `Conclua o atendimento (${when}) sem marcar como pago: ${what} fica em Cobranças.`,
    href: `/agendamento/${id}`,
    cta: 'Ver atendimento',
  };
}

function answer(question: string, context: AssistantContext): AssistantAnswer | null {
  const query = read(question, context);
  // Intents not in use are dropped before scoring, so they can't win over one that could answer.
  const intent = bestIntent(
    query,
    INTENTS.filter((one) => isInUse(one, context)),
  );
  if (!intent) return null;
  const { id } = intent;
  // Checked before the intent computes anything: a locked intent gives its locked reply and none
  // of its figures.
  if (!allowed(intent, context)) return { id, ...lockedReply(intent, context) };
  if (asksForOthers(question, query)) return null;
  if (intent.ofClient && query.who.length > 1) return { id, ...whichOne(query.who) };
  // A reply may bring its own follow-ups; otherwise those of the intent stand.
  const { next = intent.next, ...reply } = intent.answer(query);
  const a = leftOut(intent, context) + reply.a;
  // The spread comes first, so the text with its notice in front, the id and the filtered
  // follow-ups replace whatever the reply held under those keys.
  return { ...wayFrom(reply, context.areas), a, id, next: followUps(next, question, context) };
}

/** Tapped, a name tells all about its client, or stands in the sentence again. */
function whichOne(
  who: readonly Client[],
  asked = ({ name }: Client): string => name,
): Omit<AssistantAnswer, 'id'> {
  const names = who.map(({ name }) => name);
  return {
    q: 'Qual cliente?',
    a: `${list(names, 4)}: de quem você fala?`,
    tone: 'info',
    next: who.slice(0, 3).map(asked),
  };
}

/** "Recebi 90 da Ana" with the whole name of one of them. */
function withName(sentence: string, { name }: Client, { clients }: AssistantContext): string {
  const words = wordsOf(sentence);
  // The words that named the person: the first is swapped for the full name and the others are
  // dropped. They are compared as objects, not by spelling, so the same word elsewhere in the
  // sentence stays. If nobody is found, no word changes.
  const [first, ...others] = personIn(words, { clients })?.used ?? [];
  const named = words.map((word) => (word === first ? { ...word, typed: `${name} ` } : word));
  return textOf(named.filter((word) => !others.includes(word)));
}

/**
 * Builds the query the intents score. The words in "c" lose client names and the "vem" of "que
 * vem", so neither is taken for a keyword; "s" and "text" keep the whole sentence, for patterns
 * that span several words.
 */
function read(question: string, context: AssistantContext): AssistantQuery {
  const { clients, products, appts, txs, profile, today } = context;
  const { raw, canon, fixed } = tokens(question, namesIn(clients, products, appts, txs, profile));
  const said = personIn(withoutMarch(wordsOf(question)), { clients });
  const isName = (word = '') => said?.used.some(({ bare }) => bare === word);
  // "Socorro" is a name here. "Semana que vem" asks for nobody who comes, nor does what comes on an invoice.
  const isNext = (place: number) =>
    NEXT.test(raw.slice(Math.max(0, place - 2), place + 1).join(' ')) ||
    (raw[place] === 'vem' && raw.includes('fatura'));
  // The lists of tokens are matched by position, so "raw" and "canon" must stay aligned: filter
  // one beforehand and the wrong words go.
  const c = canon.filter((_, place) => !isName(raw[place]) && !isNext(place));
  const s = fixed.join(' ');
  return { text: norm(question), c, s, d: context, p: parsePeriod({ c, s }, today), who: said?.value ?? [] };
}

/**
 * Tested against a word and the two before it, so only the "vem" that closes the phrase is
 * dropped. "Feira" is listed because in "sexta feira que vem" the weekday itself lies outside
 * those three words.
 */
const NEXT = new RegExp(`^(?:semana|mes|ano|dia|feira|${WD_LONG.map(norm).join('|')}) que vem$`);

/** "Em março" is no client named Marco. */
const withoutMarch = (words: readonly Word[]): Word[] =>
  words.filter(
    ({ bare }, place) => bare !== 'marco' || !/^(em|mes|este|ate)$/.test(words[place - 1]?.bare ?? ''),
  );

/** Words that the person's own records have taught us: what clients, products, services and categories are called. */
const namesIn = kept(
  (
    clients: AssistantContext['clients'],
    products: AssistantContext['products'],
    appts: AssistantContext['appts'],
    txs: AssistantContext['txs'],
    profile: AssistantContext['profile'],
  ): string[] => {
    // Only the first word of a client's or product's name is learnt, while services and categories
    // give all their words.
    const called = [...clients, ...products].map(({ name }) => name.trim().split(/\s/, 1)[0] ?? '');
    const services = profile?.services.map(({ name }) => name) ?? [];
    // Made distinct before they are normalised, as a long history repeats the same few names.
    const named = new Set([
      ...appts.map(({ service }) => service),
      ...txs.map(({ category }) => category ?? ''),
    ]);
    const words = [...new Set(called), ...services, ...named].flatMap((name) => norm(name).split(' '));
    // Short words are left out: "Corte de cabelo" teaches "corte" and "cabelo", not "de", and a
    // client called Ana teaches nothing. Empty names and missing categories drop out here too.
    return [...new Set(words)].filter((word) => word.length >= 4);
  },
);

/**
 * On a tie the earlier intent stays, because only a strictly higher score replaces it; the order
 * of the list therefore matters. Scores of zero or less never win, and a best score of exactly 3
 * is enough.
 */
function bestIntent(query: AssistantQuery, intents: AssistantIntent[]): AssistantIntent | null {
  let [best, most]: [AssistantIntent | null, number] = [null, 0];
  for (const intent of intents) {
    const score = attempt(() => intent.score(query)) ?? 0;
    if (score > most) [best, most] = [intent, score];
  }
  return most >= ENOUGH ? best : null;
}

/** What our own questions are about: they are proposed after each letter typed. */
const proposed = new Map<string, AssistantIntent | null>();

/** Without the question just asked, and without those about what is locked or not in use. */
function followUps(next: string[], question: string, context: AssistantContext): string[] {
  const isOffered = (one: string) => {
    // Only the intent is remembered. Whether it is allowed is asked again each time, since that
    // depends on the present context. Null is stored as well, so a question that fits nothing
    // isn't scored twice.
    if (!proposed.has(one)) proposed.set(one, bestIntent(read(one, context), INTENTS));
    const meant = proposed.get(one);
    return !meant || allowed(meant, context);
  };
  // A question without an intent stays in the list. When none is left, the general suggestions
  // take their place, and at most three are shown.
  const left = next.filter((one) => one !== question && isOffered(one));
  return (left.length > 0 ? left : suggestions(context)).slice(0, 3);
}
