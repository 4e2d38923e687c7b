/*
 * Plans one post a day from today on. Each day tries its sources in a fixed order: a special date,
 * then an idea from the business's figures, then one of the trade or of the weekday. Whatever is
 * chosen goes through the same postOf function, which fills the caption and adds the hashtags.
 */
import { addDays, parse } from '@/lib/format/dates';

import { WEEKDAY_THEMES, type PostTemplate } from './bank';
import { dataIdeas } from './dataIdeas';
import { wordsOf } from './kinds';
import { postOf } from './marketingWeek';
import type { MarketingContext, MarketingDay } from './records';
import { specialDates } from './specialDates';

const [MONDAY, TUESDAY, WEDNESDAY, FRIDAY] = [1, 2, 3, 5];

/** A post for each day from today on. */
export function marketingMonth(context: MarketingContext, days = 30): MarketingDay[] {
  const { today, kind } = context;
  const year = Number(today.slice(0, 4));
  // Two years, because a month that starts in December runs into January.
  const special = new Map([...specialDates(year), ...specialDates(year + 1)]);
  // Made once, so all posts of the month share one array of hashtags.
  const post = postOf(context);
  const own = wordsOf(kind).ideas;
  // What the figures call for won't be true for long: it has its place in the first two weeks.
  const waiting = dataIdeas(context);

  return Array.from({ length: days }, (_, later): MarketingDay => {
    const date = addDays(today, later);
    const number = parse(date).getDay();
    const { weekday, theme, ideas } = WEEKDAY_THEMES[number]!;
    const name = special.get(date);
    if (name) {
      return { date, weekday, theme: 'Data especial', special: name, idea: post(celebration(date, name)) };
    }
    const isForData = later < 14 && (number === TUESDAY || number === FRIDAY);
    // Takes an idea off the list only on a day meant for one. Special dates have returned before
    // this, so they use none up; what is left after 14 days is dropped.
    const fresh = isForData && waiting.shift();
    if (fresh) return { date, weekday, theme, idea: post(fresh) };

    // Counts spans of seven days from today, not calendar weeks: days 0 to 6 are week 0.
    const week = Math.floor(later / 7);
    const isForOwn = own.length > 0 && week % 2 === 1 && (number === MONDAY || number === WEDNESDAY);
    const template = isForOwn ? own[(week + number) % own.length]! : ideas[week % ideas.length]!;
    // A template can come back within the month, so the date keeps the ids apart.
    return { date, weekday, theme, idea: post({ ...template, id: `${template.id}-${date}` }) };
  });
}

const celebration = (date: string, name: string): PostTemplate => ({
  id: `data-${date}`,
  title: name,
  why: 'Data comemorativa: as pessoas já estão pensando em comprar.',
  format: 'Post',
  caption:
    `${name} chegando! 🎉 Que tal comemorar com {item}? Condição especial só nesta data. ` +
    'Garanta o seu: {link}',
});
