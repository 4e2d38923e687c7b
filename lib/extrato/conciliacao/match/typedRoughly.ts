import { fmtShort, type Day } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';

import { norm } from '../../leitura/text';
import type { StatementLine } from '../../records';
import type { PreviewLine } from '../records';
import { tellingWords } from '../words/learnKey';
import { saysWhat } from '../words/reconStatus';

import { centsOf, dayNumber, type AmountIndex, type Found } from './amountIndex';

/** What people type of the money that a line shows. */
interface Typed {
  date: Day;
  description: string;
  category?: string | null;
}

/** So many days later some still type it. */
export const DAYS_LATER = 4;

/** What may have been typed for a line days later, or without its cents. The amounts of `near` are signed. */
export function typedRoughly<Item extends Typed>(
  { row, category }: Pick<PreviewLine, 'row' | 'category'>,
  near: AmountIndex<Item>,
): Found<Item>[] {
  // "Empréstimo" has no word of "CREDITO PESSOAL".
  const isAlike = (item: Item) => names(row, item) || (saysWhat(category) && item.category === category);
  const day = dayNumber(row.date);
  return [
    ...near(row.amount, day + 2, day + DAYS_LATER).filter(({ item }) => hasCents(row) || isAlike(item)),
    ...roundedFor(row).flatMap((amount) => near(amount, day - 1, day + 1)),
  ];
}

/** "Mercado, R$ 355,00 · já lançada": with what the line corrects. */
export function typedText(
  name: string,
  { amount, date }: { amount: number; date: Day },
  row: StatementLine,
): string {
  const isOff = Math.abs(dayNumber(date) - dayNumber(row.date)) > 1;
  const corrected = [amount !== Math.abs(row.amount) && brl(amount), isOff && fmtShort(date)];
  return `${[name, ...corrected].filter(Boolean).join(', ')} · já lançada`;
}

/** Few amounts with cents are equal by chance. */
export const hasCents = ({ amount }: Pick<StatementLine, 'amount'>): boolean => centsOf(amount) % 100 !== 0;

type Described = Pick<Typed, 'description'>;

/** Whether a line has a word of what was typed, which tells whom or what it is about: "Lara (Pix)" is Lara's, not another's. */
export function names(row: Described, { description }: Described): boolean {
  const words = new Set(tellingWords(norm(row.description)));
  return tellingWords(norm(description)).some((word) => words.has(word));
}

/** "355" for 357,31. Who types 50 for 48 means something else. */
export const isRounded = (typed: number, amount: number): boolean => roundedFor({ amount }).includes(typed);

function roundedFor({ amount }: Pick<StatementLine, 'amount'>): number[] {
  if (!hasCents({ amount })) return [];
  const all = [1, 5, 10].flatMap((step) =>
    [Math.floor, Math.ceil].map((round) => round(amount / step) * step),
  );
  return [...new Set(all)].filter((round) => Math.abs(round - amount) <= Math.abs(amount) / 20);
}
