import type { InsightCard, InsightInput } from './records';

/** One thing to look for. */
export type Rule = (input: InsightInput) => readonly InsightCard[];

type Told = InsightCard | readonly InsightCard[] | null;

/** A rule that reads only these lists. While they stay the same its answer does too, without the work. */
export function rule<Name extends keyof InsightInput>(
  reads: readonly Name[],
  tell: (input: Pick<InsightInput, Name | 'today'>) => Told,
): Rule {
  let last: { read: unknown[]; cards: readonly InsightCard[] } | undefined;
  return (input) => {
    const read = [input.today, ...reads.map((name) => input[name])];
    if (!last?.read.every((list, index) => list === read[index])) {
      last = { read, cards: [tell(input) ?? []].flat() };
    }
    return last.cards;
  };
}
