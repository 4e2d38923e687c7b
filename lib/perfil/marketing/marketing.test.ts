/*
 * Checks how a business's data becomes posts: the filling of captions, the choice for a week, the
 * special dates, the calendar of a month and the texts to copy. Nearly all cases start from one of
 * two contexts and change a few fields. The dates are fixed, because the turn of the ideas and the
 * weekdays follow from them.
 */
import { fillCaption } from './fillCaption';
import { marketingMonth } from './marketingMonth';
import { marketingWeek } from './marketingWeek';
import { ideaText, monthText } from './postTexts';
import type { MarketingContext } from './records';
import { specialDates } from './specialDates';

/**
 * The day is a Wednesday, the last one before the turn of the ideas changes. The kind is served
 * with the beauty words.
 */
const studio: MarketingContext = {
  kind: 'salao',
  today: '2027-03-03',
  name: 'Bela Arte',
  link: 'https://v.app/b',
};
/**
 * Figures that are high enough to call for ideas; the cases below go under them with an average of
 * 4.49, two ratings or two missing clients.
 */
const full: MarketingContext = {
  ...studio,
  freeSlots: 1,
  rating: { avg: 4.75, count: 3 },
  topProduct: 'Creme $1',
  missing: 3,
  birthdays: 1,
};

// "$&" has a meaning in a replacement string, so that row fails if the service is no longer put in
// by a function. The last row shows that an empty link takes the space before it along but leaves
// the line break after it.
test.each([
  ['{item}', { main: 'Corte' }, 'corte'],
  ['{item}', { main: 'SPA dos pés' }, 'SPA dos pés'],
  ['{item}', { main: 'Corte $& barba' }, 'corte $& barba'],
  ['{item}', { kind: 'outro' }, 'serviço'],
  ['{nome}', { name: ' Bela Arte' }, 'Bela'],
  ['{nome}', { name: '' }, 'eu'],
  ['aqui{cidade}!', { city: 'Salvador' }, 'aqui em Salvador!'],
  ['Me chama: {link}\nAté!', {}, 'Me chama: https://v.app/b\nAté!'],
  ['Me chama: {link}\nAté!', { link: '' }, 'Me chama:\nAté!'],
] as const)('the caption "%s" of %o is "%s"', (template, fields, filled) => {
  expect(fillCaption(template, { ...studio, ...fields })).toBe(filled);
});

/**
 * Without a count, the default of four ideas applies.
 */
const weekOf = (fields: Partial<MarketingContext>, count?: number) =>
  marketingWeek({ ...studio, ...fields }, count).map(({ id }) => id);

// The bank for this kind has eight ideas, two of its own and six general ones. On 2027-03-03 the
// week number is 2982, and 2982 % 8 = 6, so the turn starts at "oferta"; a day later it is 2983
// and starts at "indicacao".
test.each([
  ['what the figures call for comes first', full, ['vagas', 'avaliacoes', 'mais-vendido', 'saudade']],
  [
    'figures that say too little are left out',
    { rating: { avg: 4.49, count: 10 }, missing: 2, birthdays: 1 },
    ['aniversario', 'oferta', 'indicacao', 'transformacao'],
  ],
  ['ratings of too few', { rating: { avg: 4.9, count: 2 } }, weekOf({})],
  [
    'the turn changes on a Thursday',
    { today: '2027-03-04' },
    ['indicacao', 'transformacao', 'cuidados', 'bastidores'],
  ],
  ['and not on a Friday', { today: '2027-03-05' }, weekOf({ today: '2027-03-04' })],
  [
    'other work takes turns with six ideas',
    { kind: 'outro' as const },
    ['bastidores', 'antes-depois', 'duvida', 'quem-sou'],
  ],
])('%s', (_name, fields, ids) => expect(weekOf(fields)).toEqual(ids));

test('a post is ready to share', () => {
  const [free, rated] = marketingWeek({ ...full, city: 'São Paulo' });
  expect(free?.title).toBe('Divulgue o horário livre');
  // The average of 4.75 is shown as "4,8", and the city loses its accent and its space in the
  // hashtag.
  expect(rated && ideaText(rated)).toBe(
    'Nota 4,8 de 5 em 3 avaliações ⭐ Obrigado a cada cliente! Venha conferir: https://v.app/b\n\n' +
      '#beleza #autoestima #agendeseuhorario #saopaulo',
  );
});

// The edges of the counting: May 2022 begins on a Sunday, so the second one is the 8th, while May
// 2023 begins on a Monday and has it on the 14th. In 2030 November begins on a Friday, so the day
// after the fourth Thursday is the fifth Friday.
test.each([
  ['2022-05-08', 'Dia das Mães'],
  ['2023-05-14', 'Dia das Mães'],
  ['2027-08-08', 'Dia dos Pais'],
  ['2027-11-26', 'Black Friday'],
  ['2030-11-29', 'Black Friday'],
])('%s is the %s', (day, name) => expect(specialDates(Number(day.slice(0, 4))).get(day)).toBe(name));

test('the posts of a month: what the figures call for in its first two weeks, around the special dates', () => {
  const days = marketingMonth({ ...full, today: '2027-03-01' });
  const on = (date: string) => days.find((day) => day.date === date);
  expect(days).toHaveLength(30);
  expect(['02', '05', '09', '12'].map((day) => on(`2027-03-${day}`)?.idea.id)).toEqual([
    'vagas',
    'avaliacoes',
    'mais-vendido',
    'saudade',
  ]);
  // This Monday lies in the second week, where an idea of the trade would have its place; the
  // special date goes first.
  expect(on('2027-03-08')).toMatchObject({ theme: 'Data especial', special: 'Dia da Mulher' });
  expect(on('2027-03-10')).toMatchObject({
    weekday: 'Quarta',
    theme: 'Resultado',
    idea: { id: 'transformacao-2027-03-10' },
  });
  // Tuesdays after the first 14 days, so the weekday's own ideas take turns again, one each week.
  expect(on('2027-03-16')?.idea.id).toBe('bastidores-2027-03-16');
  expect(on('2027-03-23')?.idea.id).toBe('rotina-2027-03-23');
});

// Of the four Tuesdays and Fridays in the first 14 days, the last is January 1st. The holiday
// takes it, so only three ideas from the figures get a day and "saudade" is left over.
test('a special date takes its day, and the next idea waits', () => {
  const days = marketingMonth({ ...full, today: '2026-12-20' });
  expect(days.flatMap(({ special }) => special ?? [])).toEqual(['Véspera de Natal', 'Réveillon', 'Ano Novo']);
  expect(days.find(({ date }) => date === '2027-01-01')?.idea.id).toBe('data-2027-01-01');
  expect(days.map(({ idea }) => idea.id)).not.toContain('saudade');
});

test('the calendar as one text', () => {
  const days = marketingMonth({ ...studio, today: '2027-03-01' }, 2);
  const [first, second] = monthText(days).split('\n\n———\n\n');
  expect(first).toMatch(/^01\/03 \(Segunda\) · Dica · Post\nDica rápida\n.+\n\n#beleza /);
  expect(second).toMatch(/^02\/03 \(Terça\)/);
  // No mark in braces is left unfilled, and the text doesn't end in a line break.
  expect(monthText(days)).not.toMatch(/[{}]|\n$/);
});
