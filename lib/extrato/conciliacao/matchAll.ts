/*
 * Gives each line of a statement at most one target. The finders are prepared first, then every
 * line that is no repeat is shown to each of them, and their offers are gathered by score. Offers
 * are handed out from the highest score down, while a set of taken slots keeps a second line off
 * the same record. Payables still free then go through fees, parts, cash deposits and payouts, in
 * that order.
 */
import { createBreath } from '@/lib/data/breath';

import { billLinks } from './billLinks';
import { markCashDeposits } from './cashDeposits';
import { expenseLinks } from './expenseLinks';
import { linkFees } from './feeLinks';
import type { Finder, Target } from './finder';
import { linkParts } from './partLinks';
import { payableLinks, payablesFrom, slotOf } from './payableLinks';
import { knownPeople, peopleOf } from './payers';
import { payoutLinks } from './payoutLinks';
import { guessPayouts } from './payoutsAlone';
import type { ImportContext, PreviewLine } from './records';
import { shareLinks } from './shareLinks';
import { transferLinks } from './transferLinks';
import { typedLinks } from './typedLinks';

/** So many lines are looked at before touches and drawing may come between. */
const STEP = 100;

/** Links lines to what they settle, best first. Each record settles one line at most. */
export async function matchAll(
  lines: readonly PreviewLine[],
  context: ImportContext,
  breath: () => Promise<void> = createBreath(),
): Promise<PreviewLine[]> {
  // What was bought with a card was paid to the shop, not to the person.
  if (context.cardId) return [...lines];
  // With no lines, or only later ones, today stands. Payables are then sought from 60 days before
  // this day.
  const first = lines.reduce((day, { row }) => (row.date < day ? row.date : day), context.today);
  const people = knownPeople(peopleOf(context));
  const payables = payablesFrom(context, first);
  await breath();
  // Wrapped to fit the loop below, so that its index is built between two pauses like the others.
  const payable = () => payableLinks(payables, people);
  const finders: Finder[] = [];
  const all = [transferLinks, payable, payoutLinks, billLinks, shareLinks, expenseLinks, typedLinks];
  for (const prepare of all) {
    finders.push(prepare(context));
    await breath();
  }

  // Few scores and many offers: there is less to sort.
  const offers = new Map<number, { place: number; target: Target }[]>();
  for (const [place, line] of lines.entries()) {
    if (place % STEP === 0) await breath();
    if (line.dup === 'repetido') continue;
    for (const find of finders) {
      find(line, (target, score) => {
        const equal = offers.get(score);
        if (equal) equal.push({ place, target });
        else offers.set(score, [{ place, target }]);
      });
    }
  }

  // Within one score the earlier line goes first, then the earlier finder.
  const scores = [...offers.keys()].sort((a, b) => b - a);
  const linked = [...lines];
  const taken = new Set<string>();
  for (const score of scores) {
    await breath();
    for (const { place, target } of offers.get(score)!) {
      const line = linked[place]!;
      const { kind, ids, shows, pays, slots = ids, becomes } = target;
      // A target with several slots is taken whole or not at all: one taken slot rules it out.
      if (line.match || slots.some((slot) => taken.has(slot))) continue;
      for (const slot of slots) taken.add(slot);
      const match = { kind, ids, shows, pays, label: target.label(line), score };
      const { type, category, scope } = line;
      // What the target sets replaces the guess; an unsure link keeps the old type, category and
      // scope in `otherwise`.
      linked[place] = {
        ...line,
        ...becomes,
        match,
        ...(target.isUnsure && { unsure: { match, becomes, otherwise: { type, category, scope } } }),
      };
    }
  }
  // Asked anew before each step, since linking parts adds to `taken`.
  const unseen = () => payables.filter((payable) => !taken.has(slotOf(payable)));
  linkFees(linked, unseen(), people, taken);
  linkParts(linked, unseen(), people, taken);
  return guessPayouts(markCashDeposits(linked, context), context, unseen());
}
