import { fmtShort } from '@/lib/format/dates';

import type { MarketingDay, MarketingIdea } from './records';

/** A post as it is copied and shared. */
export const ideaText = ({ caption, hashtags }: MarketingIdea): string =>
  `${caption}\n\n${hashtags.join(' ')}`;

/** The posts of many days as one text. */
export const monthText = (days: MarketingDay[]): string =>
  days
    .map(({ date, weekday, theme, idea }) =>
      [`${fmtShort(date)} (${weekday}) · ${theme} · ${idea.format}`, idea.title, ideaText(idea)].join('\n'),
    )
    .join('\n\n———\n\n');
