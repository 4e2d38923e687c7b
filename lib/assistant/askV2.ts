import { parseReminder } from '@/lib/agenda/lembretes/parseReminder';
import type { NewReminder } from '@/lib/agenda/lembretes/records';
import { keepLast } from '@/lib/data/keepLast';
import { norm } from '@/lib/fala/words/norm';
import { toMillis, type Day } from '@/lib/format/dates';
import { attempt } from '@/lib/life/attempt';

import { dayWord } from './dayWord';
import { INTENTS } from './intents';
import { parsePeriod } from './language/parsePeriod';
import { allowed } from './language/query';
import { tokens } from './language/tokens';
import { parseLaunch } from './launch/parseLaunch';
import type { AssistantAnswer, AssistantContext, AssistantIntent, AssistantQuery } from './records';
import { suggestions } from './suggestions';

/** Below it, a question only has words in common with an intent. */
const ENOUGH = 3;

/** Answers a question, or reads what it asks to be written down, all on the device. Null when nothing fits. */
export function askV2(question: string, context: AssistantContext): AssistantAnswer | null {
  if (!question.trim()) return null;
  const { today, now = '12:00' } = context;
  const reminder = parseReminder(question, new Date(toMillis(today, now)));
  if (reminder) return remind(reminder, today);
  if (asksWhatToPayFirst(norm(question))) return null;
  const launch = parseLaunch(question, context);
  if (launch) {
    const next = ['Quanto gastei hoje?', 'Qual é o meu saldo?'];
    return { id: 'lancar', q: 'Lançamento', a: '', tone: 'info', launch, next };
  }

  const query = read(question, context);
  const intent = bestIntent(
    query,
    INTENTS.filter((one) => allowed(one, context)),
  );
  if (!intent) return null;
  const { next = intent.next, ...answer } = intent.answer(query);
  return { ...answer, id: intent.id, next: followUps(next, question, context) };
}

function remind(reminder: NewReminder, today: Day): AssistantAnswer {
  const { text, date, time } = reminder;
  return {
    id: 'lembrete',
    q: 'Lembrete',
    a: `Vou lembrar: ${text}, ${dayWord(date, today)} às ${time}.`,
    tone: 'info',
    reminder,
    next: ['Quais contas vencem esta semana?', 'O que fazer hoje?'],
  };
}

const PAY = String.raw`\b(pag\w*|boletos?|contas?)\b`;
const PAY_FIRST = new RegExp(String.raw`${PAY}.*\bprimeiro\b|\bprimeiro\b.*${PAY}`);

/** The day at a glance knows the answer. */
const asksWhatToPayFirst = (text: string): boolean => PAY_FIRST.test(text);

function read(question: string, context: AssistantContext): AssistantQuery {
  const { clients, products, appts, txs, profile } = context;
  const { canon, fixed } = tokens(question, namesIn(clients, products, appts, txs, profile));
  return {
    text: norm(question),
    c: canon,
    s: fixed.join(' '),
    d: context,
    p: parsePeriod(canon, context.today),
  };
}

/** Words that the person's own records have taught us: what clients, products, services and categories are called. */
const namesIn = keepLast(
  (
    clients: AssistantContext['clients'],
    products: AssistantContext['products'],
    appts: AssistantContext['appts'],
    txs: AssistantContext['txs'],
    profile: AssistantContext['profile'],
  ): string[] => {
    const called = [...clients, ...products].map(({ name }) => name.trim().split(/\s/, 1)[0] ?? '');
    const services = profile?.services.map(({ name }) => name) ?? [];
    const named = new Set([
      ...appts.map(({ service }) => service),
      ...txs.map(({ category }) => category ?? ''),
    ]);
    const words = [...new Set(called), ...services, ...named].flatMap((name) => norm(name).split(' '));
    return [...new Set(words)].filter((word) => word.length >= 4);
  },
);

function bestIntent(query: AssistantQuery, intents: AssistantIntent[]): AssistantIntent | null {
  let [best, most]: [AssistantIntent | null, number] = [null, 0];
  for (const intent of intents) {
    const score = attempt(() => intent.score(query)) ?? 0;
    if (score > most) [best, most] = [intent, score];
  }
  return most >= ENOUGH ? best : null;
}

/** Without the question just asked, and without those about what is locked or not in use. */
function followUps(next: string[], question: string, context: AssistantContext): string[] {
  const isOffered = (one: string) => {
    const meant = bestIntent(read(one, context), INTENTS);
    return !meant || allowed(meant, context);
  };
  const left = next.filter((one) => one !== question && isOffered(one));
  return (left.length > 0 ? left : suggestions(context)).slice(0, 3);
}
