/*
 * Runs the rating page against a faked `fetch`, so that the page, its form and the thanks card
 * work together and only the network is replaced. Each test calls `open` with the fields of the
 * visit that matter to it, which waits until the visit is on screen. It then acts by role and
 * label, as a client would, and checks the texts shown or the body that was sent.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import type { Rating } from '@/lib/publico/answers';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import RatingPage from './RatingPage';

/**
 * A visit not yet rated that may still be rated; the tests override single fields of it.
 */
const VISIT: Rating = {
  professional: 'Studio Ana',
  attendant: null,
  service: 'Corte',
  date: '2025-03-07',
  rating: null,
  nps: null,
  answer: null,
  ask_nps: true,
  question: null,
  can_change: true,
  google_review_url: 'https://g.page/r/a/review',
};

/** Opens the page of a visit. `sent` gives what was sent last; `refusal` is what the backend says then. */
async function open(visit: Partial<Rating> = {}, refusal?: string) {
  const rating = { ...VISIT, ...visit };
  const sent = jest.fn();
  global.fetch = jest.fn((address: string, { body }: { body: string }) => {
    // Reading the visit and rating it share this one fake. Only the second is recorded or refused,
    // so the page still loads when a `refusal` is given.
    const isRating = address.endsWith('rate_booking');
    if (isRating) sent(JSON.parse(body));
    const refused = isRating && refusal !== undefined;
    // An accepted rating is answered with the visit as it was opened. In the first test its
    // `rating` is therefore still null when the Google button shows: the card goes by the stars
    // just chosen, not by the record.
    return Promise.resolve({
      ok: !refused,
      json: () => Promise.resolve(refused ? { message: refusal } : rating),
    });
  }) as unknown as typeof fetch;
  render(
    <ThemeProvider>
      <RatingPage id="abc" query={{}} />
    </ThemeProvider>,
  );
  // Until the visit has arrived there is no form, and the tests' first `getBy` queries would
  // throw.
  await screen.findByText('com Studio Ana · 07/03/2025');
  return { sent };
}

const choose = (name: string) => fireEvent.click(screen.getByRole('radio', { name }));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const write = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
const CONSENT = 'Pode mostrar meu comentário (sem meu nome) na página do profissional';

test('a first rating needs its stars, and then leads on to Google', async () => {
  const { sent } = await open({ question: 'O que podemos melhorar?' });
  press('Enviar avaliação');
  screen.getByText('Escolha de 1 a 5 estrelas.');
  expect(sent).not.toHaveBeenCalled();

  choose('4 estrelas');
  choose('Nota 9 de 10');
  // The spaces around the answer are meant: the body is expected to hold 'Nada' without them.
  write('O que podemos melhorar?', ' Nada ');
  write('Comentário (opcional)', 'Ótimo');
  fireEvent.click(screen.getByRole('checkbox', { name: CONSENT }));
  press('Enviar avaliação');
  await screen.findByText('Obrigado pela avaliação!');
  screen.getByRole('button', { name: 'Avaliar no Google' });
  const opinion = { p_stars: 4, p_nps: 9, p_answer: 'Nada', p_comment: 'Ótimo', p_public: true };
  expect(sent).toHaveBeenCalledWith({ p_token: 'abc', ...opinion });
});

test('an earlier rating is there to be changed', async () => {
  const { sent } = await open({ rating: 4, nps: 9, answer: 'Nada' });
  expect(screen.getByRole('radio', { name: '4 estrelas' }).getAttribute('aria-checked')).toBe('true');
  // The stored score is 9, so this tap takes it back and `p_nps` goes out as null.
  choose('Nota 9 de 10');
  choose('3 estrelas');
  // Spaces alone bring up no consent box, yet they are sent as typed.
  write('Comentário (opcional)', '  ');
  expect(screen.queryByRole('checkbox', { name: CONSENT })).toBeNull();
  press('Atualizar avaliação');
  await screen.findByText('Obrigado pela avaliação!');
  expect(screen.queryByText('Avaliar no Google')).toBeNull();
  // 'Nada' was stored as the answer, but this visit has no question, and `p_answer` is expected to
  // be null.
  const opinion = { p_stars: 3, p_nps: null, p_answer: null, p_comment: '  ', p_public: false };
  expect(sent).toHaveBeenCalledWith({ p_token: 'abc', ...opinion });
});

test('a refusal leaves the form as it was', async () => {
  await open({ rating: 2 }, 'fora do prazo');
  write('Comentário (opcional)', 'Ótimo');
  press('Atualizar avaliação');
  await screen.findByText('O prazo para avaliar terminou.');
  screen.getByDisplayValue('Ótimo');
});

test('what can no longer be changed can be read', async () => {
  const { sent } = await open({ rating: 2, can_change: false, ask_nps: false });
  expect(screen.queryByRole('radio', { name: 'Nota 9 de 10' })).toBeNull();
  // The button is still found by its name here; pressing it must send nothing.
  press('Atualizar avaliação');
  expect(sent).not.toHaveBeenCalled();
});
