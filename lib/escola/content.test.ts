/*
 * Checks the texts and tables of the course against each other: the lesson ids they name, their
 * wording, their placeholders and the tax brackets. The tests read the real data, so an edit to a
 * lesson can make one fail.
 */
import { irRate } from './config';
import { fill } from './fill';
import { entryOf, GLOSSARY } from './glossary';
import { LESSONS } from './lessons';
import { OPTIONS } from './options';
import { QUIZZES } from './quizzes';
import { DISCLAIMER, DISCLAIMER_SHORT, FORBIDDEN } from './wording';

test('whatever names a lesson names one that there is', () => {
  const ids = LESSONS.map(({ id }) => id);
  // Equal ids in equal order: one question for each lesson, and none twice.
  expect(QUIZZES.map(({ lesson }) => lesson)).toEqual(ids);
  const named = [...OPTIONS.map(({ lesson }) => lesson), ...GLOSSARY.map(([, , lesson]) => lesson)];
  expect(named.filter((lesson) => !ids.includes(lesson))).toEqual([]);
});

test('no text promises gains or says what to buy', () => {
  const texts = JSON.stringify([LESSONS, QUIZZES, OPTIONS, GLOSSARY, DISCLAIMER, DISCLAIMER_SHORT]);
  expect(FORBIDDEN.filter((pattern) => pattern.test(texts))).toEqual([]);
});

test('the rates find their places, and a place without one stays', () => {
  const values = { selic: '15,00%', cdi: '14,90%', ipca: '4,68%', data: '05/11/2026' };
  const cards = LESSONS.flatMap((lesson) => lesson.cards);
  // A misspelt placeholder has no value here, so `fill` leaves its brace in the card.
  expect(cards.filter((card) => fill(card, values).includes('{'))).toEqual([]);
  expect(fill('{selic} em {data}', { selic: '15,00%', data: null })).toBe('15,00% em {data}');
});

// Both sides of each limit: 180 days still match the first row, 181 fall to the next.
test.each([
  [180, 0.225],
  [181, 0.2],
  [360, 0.2],
  [361, 0.175],
  [720, 0.175],
  [721, 0.15],
])('after %d days the income tax takes %d of a gain', (days, rate) => {
  expect(irRate(days)).toBe(rate);
});

// "Selic" must not find "Tesouro Selic": only the start of a name counts.
test.each([
  ['IR', 'IR (Imposto de Renda)'],
  ['Selic', 'Selic'],
  ['Pix', undefined],
])('%s is explained by %s', (term, name) => {
  expect(entryOf(term)?.[0]).toBe(name);
});
