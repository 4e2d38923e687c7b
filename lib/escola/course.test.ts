/*
 * Tests how progress becomes status texts and counts, how the lessons chain, and how many entries
 * a glossary search finds.
 */
import { courseState, lessonStatus, lessonStep } from './course';
import { NEW_PROGRESS } from './records';
import { searchGlossary } from './searchGlossary';

test('what the index says of each lesson', () => {
  // No lesson has the id `ipca` or `gone`, so five entries make three finished. `tesouro` has an
  // answer but isn't done, so its status ignores the quiz.
  const progress = {
    ...NEW_PROGRESS,
    done: { selic: 1, cdi: 1, ipca: 1, reserva: 1, gone: 1 },
    quizzes: { cdi: { at: 2, ok: true }, reserva: { at: 2, ok: false }, tesouro: { at: 2, ok: false } },
  };
  expect(['tesouro', 'selic', 'cdi', 'reserva'].map((id) => lessonStatus(progress, id))).toEqual([
    '1 min + quiz',
    'Concluída · 1 min',
    'Concluída · quiz certo',
    'Concluída · quiz para revisar',
  ]);
  expect(courseState(progress)).toEqual({ finished: 3, right: 1, level: { name: 'Semente', next: 8 } });
});

test('the course goes from lesson to lesson and ends', () => {
  const path = [];
  // After the last lesson `next` is undefined, and the id tried then belongs to no lesson: null
  // ends the loop.
  for (let step = lessonStep('para-onde-vai'); step; step = lessonStep(step.next?.id ?? '')) {
    path.push(step.quiz?.lesson);
  }
  expect([path.length, path.at(-1)]).toEqual([14, 'golpes']);
});

test.each([
  ['', 14],
  ['inflacao', 1],
  ['banco quebrar', 1],
  ['xyz', 0],
])('the glossary finds for "%s" %d entries', (query, count) => {
  expect(searchGlossary(query)).toHaveLength(count);
});
