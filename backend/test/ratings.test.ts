/*
 * Plays a client who rates a visit by its token, and compares what that client is told with what
 * is kept in the appointment. `openVisit` makes a business with one visit, takes the token that
 * the database gave it and returns functions bound to both. Reading and rating go through a fresh
 * client that has only the token, while `stored` looks at the row as the business.
 */
import { addDays, today } from '../../lib/format/dates';
import type { Answers } from '../../lib/publico/answers';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/** A visit that is done, and what its client can do with its link. */
async function openVisit(visit: object = {}, profile: object = {}) {
  const business = await openBusiness(backend, profile);
  const done = { id: 'v', service: 'Corte', date: today(), status: 'Realizado', updated_at: 1, ...visit };
  const { data } = await business.client
    .from('appointments')
    .insert(done)
    .select('confirm_token')
    .single()
    .throwOnError();
  const p_token: string = data.confirm_token;
  const stored = async () => {
    // `single` fails unless there is exactly one row, which holds because every call of
    // `openVisit` opens a new business with one visit.
    const row = business.client.from('appointments').select('*').single();
    return (await row.throwOnError()).data as Record<string, unknown>;
  };
  // `opinion` is spread last, so it can replace the five stars. What a test leaves out is not sent
  // at all, which is not the same as sending blanks.
  const rate = (opinion: object): Promise<Answers['rate_booking']> =>
    call(backend.client(), 'rate_booking', { p_token, p_stars: 5, ...opinion });
  return { business, read: () => call(backend.client(), 'get_rating', { p_token }), rate, stored };
}

test('a rating is asked for as the professional wants it, and read back without the comment', async () => {
  const survey = { nps: true, question: ' O que podemos melhorar? ' };
  const { read, rate } = await openVisit({}, { survey, google_review_url: 'https://g.page/r/a/review' });
  const asked = {
    professional: 'Studio Ana',
    service: 'Corte',
    ask_nps: true,
    question: 'O que podemos melhorar?',
    can_change: true,
    google_review_url: 'https://g.page/r/a/review',
  };
  expect(await read()).toMatchObject({ ...asked, rating: null, nps: null });
  const rated = await rate({ p_stars: 4, p_nps: 9, p_answer: 'Nada', p_comment: 'Ótimo' });
  expect(rated).toMatchObject({ ...asked, rating: 4, nps: 9, answer: 'Nada' });
  expect(await read()).toEqual(rated);
  // The later read equals `rated`, so this one look covers both answers.
  expect(JSON.stringify(rated)).not.toContain('Ótimo');
});

test('a comment stays until another one, or blanks, take its place', async () => {
  const { rate, stored } = await openVisit();
  await rate({ p_stars: 4, p_comment: 'Ótimo ', p_public: true });
  const kept = { rating_comment: 'Ótimo', rating_public: true };
  expect(await stored()).toMatchObject({ rating: 4, ...kept });
  // No comment is sent here, so the old one stays along with its public flag, and only the stars
  // change.
  await rate({ p_stars: 5 });
  expect(await stored()).toMatchObject({ rating: 5, ...kept });
  await rate({ p_comment: 'Muito bom', p_public: false });
  expect(await stored()).toMatchObject({ rating_comment: 'Muito bom', rating_public: false });
  // Blanks trim to nothing and clear the comment. The flag ends as false although true was sent,
  // since no comment is left to be public.
  await rate({ p_comment: '  ', p_public: true });
  expect(await stored()).toMatchObject({ rating_comment: null, rating_public: false });
});

test('what is no longer asked keeps its answer', async () => {
  const { business, rate, stored } = await openVisit({}, { survey: { question: 'E aí?' } });
  await rate({ p_nps: 9, p_answer: 'Bom' });
  await business.set({ survey: { nps: false } });
  await rate({ p_stars: 3 });
  expect(await stored()).toMatchObject({ rating: 3, nps: 9, survey_answer: 'Bom' });
});

test('for 60 days, and only after a visit that took place', async () => {
  // A day to spare: the business may be in another time zone than this test.
  const soon = await openVisit({ date: addDays(today(), -59) });
  expect(await soon.rate({})).toMatchObject({ rating: 5 });
  // Time zones can move today by one day: 59 days become 60 at most, 62 become 61 at least, so
  // both stay on their side of the limit.
  const late = await openVisit({ date: addDays(today(), -62) });
  expect(await late.read()).toMatchObject({ can_change: false });
  await expect(late.rate({})).rejects.toThrow('prazo');
  const booked = await openVisit({ status: 'Confirmado' });
  // A visit that did not take place answers null to both calls, unlike a late one, which can still
  // be read but throws when it is rated.
  expect([await booked.read(), await booked.rate({})]).toEqual([null, null]);
  // The visit is the one that was rated with success above, so it is the marks that are refused,
  // not the date or the status.
  for (const wrong of [{ p_stars: 0 }, { p_stars: 6 }, { p_nps: 11 }]) {
    await expect(soon.rate(wrong)).rejects.toThrow('nota inválida');
  }
});
