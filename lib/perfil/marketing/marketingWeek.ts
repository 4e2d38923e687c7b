import { toMillis, type Day } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';

import { GENERIC, type PostTemplate } from './bank';
import { dataIdeas } from './dataIdeas';
import { fillCaption } from './fillCaption';
import { wordsOf } from './kinds';
import type { MarketingContext, MarketingIdea } from './records';

/** What to post this week: first what the figures call for, then ideas that take turns week by week. */
export function marketingWeek(context: MarketingContext, count = 4): MarketingIdea[] {
  const ideas = dataIdeas(context);
  const bank = [...wordsOf(context.kind).ideas, ...GENERIC];
  const first = weekNumber(context.today) % bank.length;
  return [...ideas, ...bank.slice(first), ...bank.slice(0, first)].slice(0, count).map(postOf(context));
}

/** Makes a template a post of this business. */
export function postOf(context: MarketingContext): (template: PostTemplate) => MarketingIdea {
  const { city } = context;
  const hashtags = [...wordsOf(context.kind).hashtags];
  if (city) hashtags.push(`#${fold(city).replace(/\s/g, '')}`);
  return (template) => ({ ...template, caption: fillCaption(template.caption, context), hashtags });
}

const WEEK = 7 * 24 * 60 * 60 * 1000;

/** It goes up on Thursdays, the day on which computers begin to count time. */
const weekNumber = (day: Day): number => Math.floor(toMillis(day, '12:00') / WEEK);
