import { fill } from './fill';
import type { Lesson } from './lessons';
import type { RatesSnapshot } from './rates';
import { lessonValues } from './rateText';

/** What a lesson shows, one card after the other. */
export const lessonCards = ({ cards, summary }: Lesson, rates: RatesSnapshot): string[] => [
  ...cards.map((card) => fill(card, lessonValues(rates))),
  `Resumo em 1 frase: ${summary}`,
];
