/*
 * Tries the quote page the way a client uses it, with `fetch` replaced. `open` sets up the
 * replies, renders the page and waits for the quote; the tests then press buttons by their
 * accessible names and read what is shown. The table covers what each state of a quote offers, and
 * the tests after it go through the answering.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import type { PublicQuote } from '@/lib/publico/answers';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import QuotePage from './QuotePage';

/**
 * The quote that each test changes in part. Its numbers add up: 2 × 50 + 1 × 80 = 180, without a
 * discount.
 */
const QUOTE: PublicQuote = {
  professional: 'Studio Ana',
  profession: '',
  photo: null,
  client_first_name: 'Bia',
  title: 'Noiva',
  status: 'enviado',
  expired: false,
  items: [
    { desc: 'Trança', qty: 2, price: 50 },
    { desc: 'Coque', qty: 1, price: 80 },
  ],
  discount: 0,
  total: 180,
  valid_until: '2027-03-19',
  notes: null,
  contact: '71999990000',
  version: 'one',
  booking_slug: 'ana',
};

/** Answers `get_quote` with the quote, and its client's answer with `reply` or a refusal in words. */
async function open(quote: Partial<PublicQuote>, reply: Partial<PublicQuote> | string = {}) {
  // Returned while still empty: answers sent later in a test land in this same array.
  const sent: object[] = [];
  global.fetch = jest.fn((address: string, { body }: { body: string }) => {
    // Requests to any other address get the quote, so loading succeeds even where the answer is to
    // be refused.
    const isAnswer = address.endsWith('respond_quote');
    if (isAnswer) sent.push(JSON.parse(body));
    const refused = isAnswer && typeof reply === 'string';
    // The later spread wins. With `{ total: 200 }` as reply, the page loads a total of 180 and
    // gets 200 back when it answers.
    const shown = { ...QUOTE, ...quote, ...(isAnswer && !refused && (reply as object)) };
    return Promise.resolve({
      ok: !refused,
      json: () => Promise.resolve(refused ? { message: reply } : shown),
    });
  }) as unknown as typeof fetch;
  render(
    <ThemeProvider>
      <QuotePage id="abc" query={{}} />
    </ThemeProvider>,
  );
  await screen.findByText('Studio Ana');
  return sent;
}

/**
 * Names match in full, so 'Recusar' does not find 'Recusar orçamento'. The async `act` lets the
 * promises and state updates set off by the click settle before the test goes on.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));
const buttons = () => screen.queryAllByRole('button').map((button) => button.getAttribute('aria-label'));

// Each row holds the changes to the quote, texts that must be there, and the complete list of
// buttons in order: one button too many fails as well. Without a contact the chat button goes,
// without a slug the booking one.
test.each<[Partial<PublicQuote>, string[], string[]]>([
  [{}, ['Noiva', '2× Trança', 'Coque'], ['Aceitar orçamento', 'Recusar', 'Tirar dúvidas no WhatsApp']],
  [{ discount: 30, total: 150, contact: null }, ['Subtotal', 'Desconto'], ['Aceitar orçamento', 'Recusar']],
  [
    { expired: true },
    ['Orçamento vencido', 'Venceu 19/03/2027', 'Peça um orçamento atualizado a Studio Ana.'],
    ['Falar no WhatsApp'],
  ],
  [{ status: 'aceito' }, ['Orçamento aceito!'], ['Escolher data e horário']],
  [{ status: 'aceito', booking_slug: null }, ['Orçamento aceito!'], []],
  [{ status: 'recusado' }, ['Orçamento recusado'], []],
])('a quote with %j', async (quote, texts, offered) => {
  await open(quote);
  texts.forEach((text) => expect(screen.getByText(text)).toBeTruthy());
  expect(buttons()).toEqual(offered);
});

// The first press chooses the answer, the later ones send it. ' B ' is turned down before anything
// is sent, as `sent` ends up with a single body; there the empty message has become null.
test('accepting needs a name and goes with the price that was seen', async () => {
  const sent = await open({}, { status: 'aceito' });
  await press('Aceitar orçamento');
  fireEvent.change(screen.getByLabelText('Seu nome'), { target: { value: ' B ' } });
  await press('Aceitar orçamento');
  expect(screen.getByText('Informe seu nome para aceitar.')).toBeTruthy();
  fireEvent.change(screen.getByLabelText('Seu nome'), { target: { value: 'Bia' } });
  await press('Aceitar orçamento');
  expect(sent).toEqual([
    { p_token: 'abc', p_action: 'aceito', p_name: 'Bia', p_message: null, p_version: 'one' },
  ]);
  expect(screen.getByText('Orçamento aceito!')).toBeTruthy();
});

test('who comes second is told, and keeps what they wrote', async () => {
  await open({}, 'orçamento já respondido');
  await press('Recusar');
  fireEvent.change(screen.getByLabelText('Mensagem (opcional)'), { target: { value: 'Caro' } });
  await press('Recusar orçamento');
  expect(screen.getByText('Este orçamento já foi respondido.')).toBeTruthy();
  expect(screen.getByLabelText('Mensagem (opcional)')).toHaveProperty('value', 'Caro');
});

// The reply still has the status 'enviado' but another total, so the page shows 200 and goes back
// to the choice.
test('a price that changed meanwhile is shown instead of accepted', async () => {
  await open({}, { total: 200 });
  await press('Aceitar orçamento');
  await press('Aceitar orçamento');
  expect(screen.getByText('O orçamento mudou. Confira antes de responder.')).toBeTruthy();
  // The dot stands for whichever kind of space the currency format puts after the sign.
  expect(screen.getByLabelText(/^Total R\$.200,00$/)).toBeTruthy();
  expect(buttons()).toContain('Recusar');
});
