import { createBreath } from '@/lib/data/breath';

import type { ImportContext, PreviewLine } from '../records';

import { billLinks } from './billLinks';
import { markCashDeposits } from './cashDeposits';
import { expenseLinks } from './expenseLinks';
import { linkFees } from './feeLinks';
import type { Finder } from './finder';
import { invoicedTo } from './invoicedTo';
import { linkOffers } from './linkOffers';
import type { Matching } from './matching';
import { linkNextDues } from './nextDues';
import { linkParts } from './partLinks';
import { payableLinks, payablesFrom } from './payableLinks';
import { knownPeople, peopleOf } from './payers';
import { payoutLinks } from './payoutLinks';
import { guessPayouts } from './payoutsAlone';
import { shareLinks } from './shareLinks';
import { markTakenHome } from './takenHome';
import { transferLinks } from './transferLinks';
import { typedLinks } from './typedLinks';

/** Says what lines settle. Each record settles one line at most. */
export async function matchAll(
  lines: readonly PreviewLine[],
  context: ImportContext,
  breath: () => Promise<void> = createBreath(),
  admits: Matching['admits'] = () => true,
): Promise<PreviewLine[]> {
  const first = lines.reduce((day, { row }) => (row.date < day ? row.date : day), context.today);
  const matching: Matching = {
    lines: [...lines],
    context,
    people: knownPeople(peopleOf(context), invoicedTo(context)),
    payables: context.cardId ? [] : payablesFrom(context, first),
    taken: new Set(lines.flatMap(({ like }) => like?.id ?? [])),
    breath,
    admits,
  };
  // What was bought with a card settles nothing: it can only have been typed.
  for (const step of context.cardId ? [linkTyped] : STEPS) {
    await breath();
    await step(matching);
  }
  return matching.lines;
}

/** The surest first: what a step has given to a line, none after it takes away. */
const STEPS: readonly ((matching: Matching) => void | Promise<void>)[] = [
  // An amount that is equal tells more than any sum, whatever it is of.
  linkEqual,
  markTakenHome,
  // A bill is due again once it is paid.
  linkNextDues,
  // A month of the club is paid whole: its lines must not go to other debts as parts.
  linkFees,
  // What a client sends pays what is left open of them.
  linkParts,
  // Cash has no name: it is what nothing else was.
  markCashDeposits,
  // Last, for a card machine pays out what no other line has shown.
  guessPayouts,
];

const linkTyped = (matching: Matching) => linkOffers(matching, [typedLinks(matching.context)]);

async function linkEqual(matching: Matching): Promise<void> {
  const { context, payables, people, breath } = matching;
  const finders: Finder[] = [payableLinks(payables, people)];
  for (const prepare of [transferLinks, payoutLinks, billLinks, shareLinks, expenseLinks, typedLinks]) {
    await breath();
    finders.push(prepare(context));
  }
  await linkOffers(matching, finders);
}
