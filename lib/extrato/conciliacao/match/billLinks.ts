import { addDays, type Day } from '@/lib/format/dates';
import { addMonths, monthOf } from '@/lib/format/months';
import { hasWords } from '@/lib/pessoal/automacoes/hasWords';
import { paymentText } from '@/lib/pessoal/bills';
import { DAS } from '@/lib/pessoal/categories';
import { isCardPayment } from '@/lib/pessoal/entries';
import { isDasBill, paidAs } from '@/lib/pessoal/mei/tax';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';
import { suppliersOf } from '@/lib/pessoal/suppliers';

import { norm } from '../../leitura/text';
import type { ImportContext } from '../records';
import { withoutTheirBank } from '../words/theirBank';
import { isTypedFor } from '../words/typed';

import { centsOf, dayNumber } from './amountIndex';
import type { Finder, Target } from './finder';
import { isRounded } from './typedRoughly';

/**
 * Bills that are due about then, and payments of bills that were noted before their line came. One whose name or supplier is
 * in the description may come to another amount this time.
 */
export function billLinks({ bills, txs }: Pick<ImportContext, 'bills' | 'txs'>): Finder {
  const expected = [...bills.filter(({ active }) => active).map(dueBill), ...notedPayments(bills, txs)];
  return ({ row, type, tag, category }, offer) => {
    if (row.amount > 0) return;
    const day = dayNumber(row.date);
    const daysTo = (bill: Expected) => Math.min(...bill.days.map((about) => Math.abs(day - about)));
    const isTax = (bill: Expected) => tag === 'das' && bill.isDas;
    // The monthly tax is that of its month, however long before the bank it was noted.
    const near = expected.filter(
      (bill) => daysTo(bill) <= 10 || (isTax(bill) && bill.month === monthOf(row.date)),
    );
    if (near.length === 0) return;
    const text = norm(withoutTheirBank(row.description));
    for (const bill of near) {
      const days = daysTo(bill);
      const cents = Math.abs(centsOf(-row.amount) - bill.cents);
      const isSame = cents <= 1 || (bill.isNoted && days <= 1 && isRounded(bill.cents / 100, -row.amount));
      const isNamed = isTax(bill) || isNamedIn(text, bill);
      // What is put into savings, or eaten, pays no bill that only happens to be as high.
      const isMeant = isNamed
        ? isSame || (bill.mayDiffer && cents / Math.max(100, bill.cents) <= 0.5)
        : isSame && days <= 5 && type !== 'transferencia' && !EVERYDAY.has(category);
      if (isMeant)
        offer(bill.target, { sign: isNamed ? 'bill, by its name' : 'bill, by its amount', days, cents });
    }
  };
}

/** Whether a line has the name of a bill, or who sends it. A shop may be called "Light". */
const isNamedIn = (text: string, { name, words, suppliers }: Expected): boolean =>
  isTypedFor(text, name) ||
  words.some((word) => hasWords(text, word)) ||
  (!/\bcompra\b/.test(text) && suppliers.some((supplier) => supplier.test(text)));

const EVERYDAY: ReadonlySet<string> = new Set([
  'Mercado',
  'Alimentação',
  'Combustível',
  'Transporte',
  'Lazer',
]);

/** A bill, or its payment, whose line is still to come. */
type Expected = ReturnType<typeof dueBill>;

const dueBill = (bill: FinBill) => ({
  ...knownBy(bill),
  month: monthOf(bill.nextDue),
  /** About which it is paid. */
  days: [dayNumber(bill.nextDue)],
  cents: centsOf(bill.amount),
  mayDiffer: true,
  isNoted: false,
  target: billTarget(bill),
});

function notedPayments(bills: readonly FinBill[], txs: readonly FinTransaction[]): Expected[] {
  const known = new Map(bills.map((bill) => [bill.id, bill]));
  return txs.flatMap((entry) => {
    if (entry.importId || !entry.paid || entry.type !== 'despesa') return [];
    const { category, date, amount } = entry;
    const bill = known.get(entry.billId ?? '');
    const name = bill?.name ?? (category === DAS ? DAS : isCardPayment(entry) ? entry.description : null);
    if (!name) return [];
    const by = knownBy({ name, category });
    return {
      ...by,
      month: monthOf(date),
      days: [date, ...(bill ? [dueBefore(bill, date)] : [])].map(dayNumber),
      cents: centsOf(amount),
      // Noted at the usual amount, nobody has looked at the bill. The tax grows when it is late.
      mayDiffer: by.isDas || !!bill?.autoPay || amount === bill?.amount,
      isNoted: true,
      target: paidTarget(name, entry),
    };
  });
}

/** What a line may say of it. */
const knownBy = (bill: Pick<FinBill, 'name' | 'category'>) => ({
  name: bill.name,
  isDas: isDasBill(bill),
  // "Conta de luz" is not every "pagamento de conta".
  words: norm(bill.name)
    .split(/[^a-z0-9]+/)
    .filter((word) => word.length >= 4 && word !== 'conta'),
  suppliers: suppliersOf(norm(bill.name)),
});

/** The latest due date that was paid by a day: a rent may be noted a week after it left the bank. */
function dueBefore({ recurrence, nextDue }: FinBill, paidOn: Day): Day {
  if (recurrence === 'unica') return nextDue;
  const before = (day: Day) =>
    recurrence === 'semanal' ? addDays(day, -7) : addMonths(day, recurrence === 'anual' ? -12 : -1);
  let due = before(nextDue);
  while (before(due) >= paidOn) due = before(due);
  return due;
}

const billTarget = (bill: FinBill): Target => ({
  kind: 'bill',
  ids: [bill.id],
  slots: [paymentText(bill)],
  label: () => `Conta: ${bill.name}`,
  becomes: { ...(paidAs(bill) && { category: paidAs(bill)! }), scope: bill.scope },
});

const paidTarget = (name: string, { id, category, scope }: FinTransaction): Target => ({
  kind: 'paid',
  ids: [id],
  label: () => `Conta: ${name} · já paga`,
  becomes: { ...(category && { category }), scope },
});
