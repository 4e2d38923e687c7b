/*
 * Answers questions about household bills: what falls due, what is late, what to pay first, one
 * bill by name, and subscriptions. The intents compete through their scores, so naming a bill
 * takes points from the general list and gives them to the single bill. Card invoices are merged
 * with the bills wherever a list or a total of dues is made. Periods are cut to begin no earlier
 * than today, and what is late is reported apart. The MEI tax isn't among the bills and has a
 * reply of its own, used when it is named or when it is the only thing late.
 */
import { kept } from '@/lib/data/kept';
import { norm } from '@/lib/fala/words/norm';
import { compare } from '@/lib/format/compare';
import { addDays, fmtShort, type Day } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { payAnswer } from '@/lib/life/householdAnswers';
import { totalBalance } from '@/lib/pessoal/balances';
import { dueUntil } from '@/lib/pessoal/bills';
import { daysBetween } from '@/lib/pessoal/days';
import { amountOf } from '@/lib/pessoal/entries';
import { namesMeiTax } from '@/lib/pessoal/hints';
import { invoicesToPay, toPayUntil, type Due } from '@/lib/pessoal/invoicesToPay';
import type { FinBill } from '@/lib/pessoal/records';

import { list } from '../language/list';
import { parsePeriod } from '../language/parsePeriod';
import { asksWho, has, holds } from '../language/query';
import { expenseSum, monthEnd, monthToDate, within } from '../measures';
import type { AssistantContext, AssistantIntent, AssistantQuery, QueryPeriod } from '../records';

import { openAccounts } from './accounts';
import { billNamed, dasReply } from './das';
import { dueText, dueTone } from './dueText';

const activeBills = kept((bills: readonly FinBill[]) => bills.filter(({ active }) => active));

/**
 * Inactive bills can't be found by name either.
 */
const billIn = ({ text, d }: AssistantQuery): FinBill | null => billNamed(activeBills(d.bills), text);

/**
 * Also true for the MEI tax, which has no bill behind it; callers must then expect no bill from
 * the lookup.
 */
const namesOne = (query: AssistantQuery): boolean => billIn(query) !== null || namesMeiTax(query.text);

const SEE = { href: '/contas', cta: 'Ver contas' } as const;

export const billsToCome: AssistantIntent = {
  id: 'contas_vencer',
  title: 'Quais contas vencem esta semana?',
  area: 'casa',
  // "Quais contas vencem esta semana?" gets 4 + 1 = 5. "Quando vence a conta de luz?" gets 4 + 1 -
  // 3 = 2 once the bill is recognised, and the intent for a single bill wins with 5. A client in
  // the sentence cancels the points for "tenho que pagar".
  score(query) {
    const isDue = has(query, 'vence') || holds(query, 'pagar', 'proximo', 'semana', 'amanha', 'hoje', 'mes');
    return (
      (has(query, 'conta') && isDue && !has(query, 'atrasada', 'saldo') ? 4 : 0) +
      (has(query, 'vence') && !has(query, 'atrasada') ? 1 : 0) +
      (TO_PAY.test(query.s) && query.who.length === 0 ? 5 : 0) -
      (namesOne(query) ? 3 : 0)
    );
  },
  answer(query) {
    const { from, to, label } = daysToCome(query);
    const { bills, today } = query.d;
    // Late means due up to yesterday. It is mentioned only when the period starts today, not when
    // the question is about a later one such as May.
    const late = from === today ? toPayUntil(query.d, addDays(today, -1)) : [];
    const alsoLate = late.length
      ? ` ${counted(late.length, 'conta está atrasada', 'contas estão atrasadas')}: ${list(late.map(billText), 4)}.`
      : '';
    // The lists are drawn up to the end of the period, so the filter is what removes late bills
    // and those due before it starts. Sorting comes after merging, to place invoices among the
    // bills by date.
    const due = [...dueUntil(bills, today, to), ...invoicesToPay(query.d, to)]
      .filter(({ nextDue }) => within({ from, to })({ date: nextDue }))
      .sort((a, b) => compare(a.nextDue, b.nextDue));
    const q = `Contas ${label}`;
    if (due.length === 0) {
      // On a Friday, "esta semana" leaves out what is due on Monday.
      const soon = addDays(today, 7);
      // Looks from today to seven days ahead for the first due date past the period. A period that
      // already reaches that far finds none, and the sentence is left out.
      const next = [...dueUntil(bills, today, soon), ...invoicesToPay(query.d, soon)]
        .sort((a, b) => compare(a.nextDue, b.nextDue))
        .find(({ nextDue }) => nextDue > to);
      const then = next ? ` A próxima: ${billText(next)}.` : '';
      return {
        q,
        a: `Nenhuma conta vence ${label}.${then}${alsoLate}`,
        tone: late.length ? 'bad' : 'good',
        ...SEE,
      };
    }
    const count = counted(due.length, 'conta vence', 'contas vencem');
    const a = `${count} ${label}, total ${brl(sum(due.map(amountOf)))}: ${list(due.map(billText), 4)}.${alsoLate}`;
    return { q, a, tone: late.length ? 'bad' : 'warn', ...SEE };
  },
  next: ['Tenho conta atrasada?', 'Quanto posso gastar por semana?'],
};

/** "O que eu tenho que pagar?", "o que vence?" */
const TO_PAY =
  /\b(tenho|tem|preciso|falta|vou ter) (que |de |pra |para )?pagar\b|\b(que|quais) vencem?\b|\bquanto ((eu )?devo|a gente deve|(nos )?devemos)( pagar)?( (n?est[ea]|n?ess[ea]|hoje|amanha)\b|$)/;

const billText = ({ name, amount, nextDue }: Due): string => `${name} ${brl(amount)} (${fmtShort(nextDue)})`;

/** Without a word about when, it is about the next seven days. What has passed is left out. */
function daysToCome(query: AssistantQuery): Omit<QueryPeriod, 'key'> {
  const { today } = query.d;
  // "Hoje" is also what comes back when no period was said, so the word itself has to be looked
  // for to tell the two apart.
  const { from, to, label, key } = parsePeriod(query, today, 'hoje');
  if (key === 'hoje' && !query.c.includes('hoje')) {
    return { from: today, to: addDays(today, 7), label: 'nos próximos 7 dias' };
  }
  // "Até" turns a single day into a stretch from today to that day, and the label loses its "no"
  // or "na" to follow "até".
  if (/\bate\b/.test(query.text) && (key === 'dia' || key === 'amanha') && to > today) {
    return { from: today, to, label: `até ${label.replace(/^n[ao] /, '')}` };
  }
  // The current month and year are stretched to their last day, as bills lie ahead. On 2026-03-18,
  // "este mês" runs from the 18th to the 31st.
  const ends: Record<string, Day> = { mes: monthEnd(today), ano: `${today.slice(0, 4)}-12-31` };
  return { from: from > today ? from : today, to: ends[key] ?? to, label };
}

export const lateBills: AssistantIntent = {
  id: 'contas_atrasadas',
  title: 'Tenho conta atrasada?',
  area: 'casa',
  // "Tenho conta atrasada?" gets 4 + 1 = 5. With a client in the sentence, 4 - 3 = 1 isn't enough,
  // since that is about money to receive.
  score: (query) =>
    (has(query, 'atrasada') && !asksWho(query) ? 4 : 0) +
    has(query, 'conta') -
    (has(query, 'cliente', 'deve') ? 3 : 0),
  answer({ d }) {
    const late = toPayUntil(d, addDays(d.today, -1));
    const q = 'Contas atrasadas';
    if (late.length === 0) {
      // The tax is looked at only when no bill or invoice is late, and its reply is used only when
      // its tone is bad.
      const das = dasReply(d);
      return das.tone === 'bad'
        ? das
        : { q, a: 'Nenhuma conta atrasada. Tudo em dia!', tone: 'good', ...SEE };
    }
    const each = late.map(({ name, nextDue }) => `${name}, venceu ${fmtShort(nextDue, d.today)}`);
    const count = counted(late.length, 'conta está atrasada', 'contas estão atrasadas');
    const total = brl(sum(late.map(amountOf)));
    const a = `${count} (${total}): ${list(each, 4)}. Pague primeiro as que cobram juros maiores.`;
    return { q, a, tone: 'bad', ...SEE };
  },
  next: ['Quais contas vencem esta semana?', 'Qual é o meu saldo?'],
};

const PAY = String.raw`\b(pag\w*|boletos?|contas?)\b`;
/**
 * Accepts both orders, "qual conta pagar primeiro" and "primeiro pago qual conta".
 */
const PAY_FIRST = new RegExp(String.raw`${PAY}.*\bprimeiro\b|\bprimeiro\b.*${PAY}`);

export const firstToPay: AssistantIntent = {
  id: 'pagar',
  title: 'Qual conta pagar primeiro?',
  area: 'casa',
  // 7 stays above the single bill, which reaches 6 at most, even if a word of the question is also
  // the name of a bill.
  score: ({ text }) => (PAY_FIRST.test(text) || /\bproxima conta\b/.test(text) ? 7 : 0),
  answer: ({ d }) => ({ q: 'Qual conta pagar primeiro?', ...payAnswer(d) }),
  next: ['Quais contas vencem esta semana?', 'Quanto posso gastar por semana?'],
};

export const billOf: AssistantIntent = {
  id: 'conta_especifica',
  title: 'Quando vence a conta de luz?',
  area: 'casa',
  // A name alone isn't enough: the sentence must also speak of paying, of a due date or of an
  // amount.
  score: (query) =>
    (has(query, 'vence', 'atrasada', 'conta') ||
      TO_PAY.test(query.s) ||
      holds(query, 'quando', 'quanto', 'valor') ||
      CAN_PAY.test(query.s) ||
      IS_PAID.test(query.text)) &&
    namesOne(query)
      ? // What is paid month by month is a bill; what was paid, an entry.
        5 + Number(holds(query, 'gasto ', 'pago ') || IS_PAID.test(query.text))
      : 0,
  answer(query) {
    const bill = billIn(query);
    // The score let the sentence through, so without a bill it was the tax that was named.
    if (!bill) return dasReply(query.d);
    const { name, amount, nextDue } = bill;
    // Negative once the date has passed: on 18 March, a bill of the 10th gives -8 and one of the
    // 20th gives 2.
    const days = daysBetween(query.d.today, nextDue);
    const a = `${name}: ${brl(amount)}, ${dueText(days, fmtShort(nextDue, query.d.today))}.`;
    return {
      q: name,
      a: a + (CAN_PAY.test(query.s) ? enoughFor(bill, query.d) : ''),
      tone: dueTone(days),
      ...SEE,
    };
  },
  next: ['Quais contas vencem esta semana?', 'Tenho conta atrasada?'],
};

/** "Já paguei a luz?" */
const IS_PAID = /^(?:eu )?(?:ja )?paguei\b(?!.* quanto\b)|\bja venceu\b/;

/** "Dá para pagar o aluguel?" */
export const CAN_PAY = /\b(da|dinheiro) (pra|para) (eu )?pagar\b|\b(posso|consigo) pagar\b/;

/** Whether the accounts hold it, and what else is due until then. */
function enoughFor({ amount, nextDue }: FinBill, d: AssistantContext): string {
  // Without accounts there is no balance to judge by, so nothing is added to the reply.
  if (openAccounts(d.accounts).length === 0) return '';
  const balance = totalBalance(d.accounts, d.txs);
  if (balance < amount) return ` Não dá: nas contas há ${brl(balance)}.`;
  // For a late bill the date is already past, so the count runs up to today instead.
  const until = nextDue < d.today ? d.today : nextDue;
  const due = [...dueUntil(d.bills, d.today, until), ...invoicesToPay(d, until)];
  // The bill asked about is part of what is due, and so are late ones. With 1250 in the accounts,
  // Internet at 100 and a late light bill of 120, 1250 - 220 leaves 1030.
  const left = sum([balance, -sum(due.map(amountOf))]);
  return left >= 0
    ? ` Dá para pagar: com tudo o que vence até lá, sobram ${brl(left)}.`
    : ` Dá para pagar, mas faltam ${brl(-left)} para tudo o que vence até lá.`;
}

/**
 * One name serves for both the category of a bill and that of an entry, so they have to be spelled
 * alike.
 */
const SUBSCRIPTIONS = 'Assinaturas';
const SERVICES = /\b(netflix|spotify|prime|disney|max|globoplay|youtube|icloud|google)\b/;
/**
 * Brings each bill to a monthly amount: a yearly 120 counts 10, a weekly 10 counts 43.30.
 * Recurrences not listed count as they are.
 */
const IN_A_MONTH: Partial<Record<FinBill['recurrence'], number>> = { anual: 1 / 12, semanal: 4.33 };

export const subscriptions: AssistantIntent = {
  id: 'assinaturas',
  title: 'Quanto pago de assinaturas?',
  area: 'casa',
  // "Gasto" is what goes on, "gastei" what is over.
  score: (query) => (has(query, 'assinatura') ? 4 : 0) + (holds(query, 'gasto ', 'pago ') ? 2 : 0),
  answer({ d }) {
    // Either sign is enough, the category or a known service in the name, and a bill with both is
    // still counted once.
    const found = activeBills(d.bills).filter(
      ({ category, name }) => category === SUBSCRIPTIONS || SERVICES.test(norm(name)),
    );
    const monthly = sum(found.map(({ amount, recurrence }) => amount * (IN_A_MONTH[recurrence] ?? 1)));
    // Used only when no such bill exists: entries of this month in that category show there is
    // something to register.
    const spent = expenseSum(d, monthToDate(d.today), SUBSCRIPTIONS);
    const names = found.map(({ name }) => name);
    const a = found.length
      ? `Você tem ${counted(found.length, 'assinatura')} somando ${brl(monthly)} por mês ` +
        `(${brl(monthly * 12)} por ano): ${list(names, 5)}. Cancele a que não usou nos últimos 30 dias.`
      : spent
        ? `Este mês saíram ${brl(spent)} em assinaturas. Cadastre-as em Contas a pagar para eu acompanhar.`
        : 'Não achei assinaturas cadastradas.';
    return { q: 'Assinaturas', a, tone: 'info', ...SEE };
  },
  next: ['Onde eu mais gastei este mês?', 'Quanto guardar por mês?'],
};
