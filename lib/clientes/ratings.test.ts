/*
 * Pins down the figures drawn from client surveys: the NPS and its label, the star average, which
 * comments become testimonials and in what order, and how a typed review link is read. The cases
 * sit on the edges of rounding and filtering, where a small change in the code shows first.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';

import { averageRating, latestRatings, npsLabel, npsScore, surveySummary, testimonials } from './ratings';
import { readReviewLink } from './surveyForm';

const eights = (count: number) => Array.from({ length: count }, () => 8);

// Halves round upwards: one promoter in eight is 12.5 and gives 13, one detractor in eight is
// -12.5 and gives -12. Scores outside 0 to 10, NaN too, are dropped, and with none left the result
// is null.
test.each<[number[], number | null, string]>([
  [[10, 9, 8, 6, 3], 0, 'Razoável'],
  [[10, 10, 10, 9, 8, 7, 6, 0], 25, 'Razoável'],
  [[9, ...eights(7)], 13, 'Razoável'],
  [[6, ...eights(7)], -12, 'Precisa melhorar'],
  [[0, 0, 1], -100, 'Precisa melhorar'],
  [[9, 9, 9, 8], 75, 'Excelente'],
  [[9, 8], 50, 'Muito bom'],
  [[11, -1, NaN], null, '—'],
])('the scores %j make an NPS of %s: %s', (scores, nps, label) => {
  expect(npsScore(scores)).toBe(nps);
  expect(npsLabel(nps)).toBe(label);
});

test('only visits with stars count', () => {
  const visits = [
    visit({ rating: 4, nps: 9 }),
    visit({ rating: 5, nps: 0 }),
    visit({ rating: 4 }),
    visit({ rating: 4 }),
    visit({ nps: 10 }),
  ];
  // The 10 came without stars and is left out. The 0 stays, as only a missing score is skipped:
  // one promoter less one detractor makes 0.
  expect(surveySummary(visits)).toEqual({
    nps: 0,
    npsCount: 2,
    groups: { promotor: 1, neutro: 0, detrator: 1 },
  });
  // 17 stars over 4 visits are 4.25, which gives 4.3 and four whole stars.
  expect(averageRating(visits)).toEqual({ average: 4.3, stars: 4 });
  expect(averageRating([])).toEqual({ average: 0, stars: 0 });
  // 4.47: rounded twice it would fill the fifth star.
  const nearly = [...Array<number>(8).fill(5), ...Array<number>(6).fill(4), 3].map((rating) =>
    visit({ rating }),
  );
  expect(averageRating(nearly)).toEqual({ average: 4.5, stars: 4 });
});

test('testimonials are comments that may be shown, the newest first', () => {
  const said = (id: string, fields: Partial<Appointment>) =>
    visit({ id, rating: 5, ratingPublic: true, ratingComment: 'Ótimo', ...fields });
  const visits = [
    said('blanks', { ratingComment: ' ' }),
    said('private', { ratingPublic: false }),
    said('old', { ratedAt: '2027-03-01T10:00:00Z' }),
    said('3 stars', { rating: 3, ratedAt: '2027-03-02T10:00:00Z' }),
    said('hidden', { ratingHidden: true, date: '2027-03-09' }),
  ];
  // "hidden" has no `ratedAt`, so its later visit date puts it first. Hidden or poorly rated
  // comments are still listed, just not shown.
  expect(testimonials(visits, () => undefined).map(({ appt, shown }) => [appt.id, shown])).toEqual([
    ['hidden', false],
    ['3 stars', false],
    ['old', true],
  ]);
  // Here the visit date doesn't stand in for `ratedAt`, so "hidden" no longer leads.
  expect(latestRatings(visits)[0]?.id).toBe('3 stars');
});

test.each([
  [' https://g.page/r/abc/review ', 'https://g.page/r/abc/review'],
  ['', null],
  ['http://g.page/r', 'Cole o link completo, começando com https://'],
  ['https://google', 'Cole o link completo, começando com https://'],
])('the review link "%s" gives %s', (link, expected) => {
  const read = readReviewLink({ link });
  expect('value' in read ? read.value : read.errors.link).toBe(expected);
});
