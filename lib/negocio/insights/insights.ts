import { absences, busiestHour, emptyTomorrow, strongestDay, topService, unpaid } from './agenda';
import { birthdays, comingBack, drifting, specialDates } from './clients';
import { recommendation, unhappy } from './feedback';
import { budgetPace, lateBills, reserve, risingCategory, saved, unusual } from './household';
import type { InsightCard, InsightInput } from './records';
import { lastYear, pace, ticket } from './revenue';
import type { Rule } from './rule';
import { champion, lowMargin, onAccount, runningOut, stale } from './shop';
import { subscriptions } from './subscriptions';
import { idle, leader } from './team';

/** These count example data too, so that somebody new sees what there is to see. */
const FIRST: Rule[] = [
  pace,
  strongestDay,
  absences,
  topService,
  drifting,
  stale,
  lowMargin,
  champion,
  onAccount,
  budgetPace,
  unusual,
  subscriptions,
  saved,
  reserve,
  lateBills,
  birthdays,
  unpaid,
  emptyTomorrow,
  runningOut,
  risingCategory,
  lastYear,
];

const MORE: Rule[] = [recommendation, unhappy, comingBack, ticket, busiestHour, specialDates, leader, idle];

/** Each keeps its answer until a list that it reads changes: see `rule`. */
export const RULES: readonly Rule[] = [...FIRST, ...MORE];

/** What the records show, the most important first; with equal scores, in the order of the rules. */
export const insights = (input: InsightInput): InsightCard[] =>
  [...tell(FIRST, input), ...moreInsights(input)].sort((a, b) => b.score - a.score);

/** What is looked for in real data alone. */
export const moreInsights = (input: InsightInput): InsightCard[] => tell(MORE, input);

const tell = (rules: readonly Rule[], input: InsightInput): InsightCard[] =>
  rules.flatMap((rule) => rule(input));
