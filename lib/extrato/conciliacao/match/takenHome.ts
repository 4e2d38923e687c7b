import { newlySaying } from '@/lib/consequences/newsSince';
import type { Rule } from '@/lib/consequences/records';
import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { isBetweenPeople } from '@/lib/pessoal/automacoes/hasWords';
import { PROLABORE } from '@/lib/pessoal/categories';
import type { FinTransaction } from '@/lib/pessoal/records';

import { norm } from '../../leitura/text';
import type { PreviewLine } from '../records';
import { OWN } from '../words/guess';
import { isForSomething, isOneMove } from '../words/isOneMove';

import { dayNumber, indexByAmount } from './amountIndex';
import { lineOf } from './lineOf';
import type { Matching } from './matching';

/**
 * What the person took home of the business, and typed as income: it has left this account, and nothing was spent. Typed at
 * this very account, it never came in there.
 */
export function markTakenHome({ lines, context, taken, admits }: Matching): void {
  const { txs, accountId, holder, ownNames } = context;
  if (!admits({ kind: 'transfer', ids: [] })) return;
  const pay = txs.filter(
    (entry) => isPay(entry) && (entry.importId ? entry.accountId !== accountId : !taken.has(entry.id)),
  );
  const open = lines.filter(({ match, like }) => !match && !like);
  const left = takenHome(open, pay, [holder ?? '', ...ownNames]);
  const { type, category, tag } = OWN;
  for (const [place, line] of lines.entries())
    if (left.has(line) && !line.dup) lines[place] = { ...line, type, category, tag };
}

/** The same where the statement came first, or on another phone. */
export const takenHomeBefore: Rule = ({ txs }, news) => {
  const noted = newlySaying(news.txs, (entry) => isPay(entry) && !entry.importId);
  if (noted.size === 0) return {};
  const lines = txs
    .filter(({ importId, accountId, matchRef }) => importId && accountId && !matchRef)
    .map((entry) => ({ ...lineOf(entry), entry }));
  const pay = txs.filter(({ id }) => noted.has(id));
  const left = [...takenHome(lines, pay)];
  const moved = left.map(([{ entry }]) => ({ ...entry, type: OWN.type, category: OWN.category }));
  const neverCameIn = left.flatMap(([{ entry }, typed]) =>
    typed.accountId === entry.accountId ? { ...typed, accountId: null } : [],
  );
  return {
    changes: { txs: [...moved, ...neverCameIn] },
    told: moved.map(({ id, amount, date }) => ({
      area: 'pessoal',
      about: id,
      text: `A saída de ${brl(amount)} em ${fmtShort(date)} foi o pró-labore: não conta como gasto.`,
    })),
  };
};

const isPay = ({ type, category }: FinTransaction): boolean => type === 'receita' && category === PROLABORE;

type Line = Pick<PreviewLine, 'row' | 'type' | 'category'>;

/**
 * The lines by which that left an account, each with what was typed. Those that may name the person come first, for banks cut names; then whoever got
 * as much on that day, for it may be a husband.
 */
function takenHome<Sent extends Line>(
  lines: readonly Sent[],
  pay: readonly FinTransaction[],
  names: readonly string[] = [],
): Map<Sent, FinTransaction> {
  const near = indexByAmount(
    pay,
    ({ amount }) => -amount,
    ({ date }) => date,
  );
  const isOwn = ({ type, row: { description } }: Line) =>
    type === 'transferencia' ||
    ['', ...names].some((name) => isOneMove({ description }, { description: name }, new Set()));
  const isAnybodys = ({ category, row: { description } }: Line) => !isForSomething({ category, description });
  const [found, left] = [new Set<string>(), new Map<Sent, FinTransaction>()];
  for (const isMeant of [isOwn, isAnybodys])
    for (const line of lines) {
      const { amount, date, description } = line.row;
      const day = dayNumber(date);
      const typed = near(amount, day, day).find(({ item }) => !found.has(item.id))?.item;
      if (!typed || left.has(line) || !isBetweenPeople(norm(description)) || !isMeant(line)) continue;
      found.add(typed.id);
      left.set(line, typed);
    }
  return new Map([...left].filter(([{ type }]) => type === 'despesa'));
}
