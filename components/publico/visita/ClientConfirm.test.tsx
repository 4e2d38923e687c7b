/*
 * Runs the whole page of a visit against a faked `fetch`. The table opens the page once for each
 * state of a visit and compares texts and buttons; the tests after it press buttons and check what
 * the page does with the answer. Several of them call `backend` a second time after opening, so
 * that the page still holds the old visit while the server already knows a newer one.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import type { Booking } from '@/lib/publico/answers';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { ClientConfirm } from './ClientConfirm';

/**
 * An open visit with nothing paid, no deposit and no answer yet. Tests name just their differences
 * from it, so a change here reaches every one of them. `open` waits for the text of this date.
 */
const VISIT: Booking = {
  professional: 'Studio Ana',
  attendant: null,
  profession: '',
  client_first_name: 'Bia',
  date: '2025-03-07',
  time: '10:00',
  duration: 120,
  service: 'Corte',
  value: 100,
  noshow_fee: null,
  status: 'Agendado',
  payment: 'Pendente',
  paid_ahead: null,
  received: 0,
  due: 100,
  pending: false,
  expired: false,
  client_response: null,
  deposit: null,
  pix: null,
  video_url: null,
  timezone: 'America/Sao_Paulo',
  contact: null,
  can_cancel: true,
  cancel_hours: 24,
  policy: null,
};
/**
 * The amount differs from the deposit of 30 used below, so a card that took the wrong one would
 * show R$ 70,00.
 */
const PIX = { key: 'ana@x.com', name: 'Ana', city: 'Salvador', amount: 70, txid_seed: '1' };

/** Answers each procedure with a visit, or refuses with a message; the others find nothing. */
function backend(answers: Record<string, Partial<Booking> | string>) {
  // Replaces the whole backend, so a later call also drops the answers of the earlier one. The
  // same procedure gets the same answer however often it is asked.
  global.fetch = jest.fn((address: string) => {
    // The last part of the address is the name of the procedure, which is the key in `answers`.
    const answer = answers[address.split('/').pop()!];
    const refused = typeof answer === 'string';
    // `{}` counts as an answer and gives the plain `VISIT`; a procedure that is not listed gives
    // `null` with `ok: true`, which is not a refusal.
    const body = refused ? { message: answer } : answer ? { ...VISIT, ...answer } : null;
    return Promise.resolve({ ok: !refused, json: () => Promise.resolve(body) });
  }) as unknown as typeof fetch;
}

/**
 * `answers` holds what further procedures reply, such as `respond_booking`; `visit` is what the
 * page loads first.
 */
async function open(visit: Partial<Booking>, answers = {}) {
  backend({ get_booking: visit, ...answers });
  render(
    <ThemeProvider>
      <ClientConfirm token="abc" />
    </ThemeProvider>,
  );
  // The date comes with the loaded visit, so after this line the page is past loading and its
  // buttons can be read.
  await screen.findByText('sexta-feira, 7 de março');
}

/**
 * Labels in the order of the page. `queryAllByRole` gives an empty list when there is no button,
 * where `getAllByRole` would throw.
 */
const buttons = () => screen.queryAllByRole('button').map((button) => button.getAttribute('aria-label'));
const CALENDARS = ['Google Agenda', 'iPhone / Outlook'];
/**
 * The order matters to the table: `slice(1)` leaves out confirming, and `slice(0, 2)` leaves out
 * cancelling.
 */
const ANSWERS = ['Confirmar presença', 'Preciso remarcar', 'Cancelar horário'];

// Each row holds the end of the test's name, the changes to `VISIT`, texts that must be there, and
// all buttons from top to bottom. A new button on the page therefore has to be added to each row
// whose visit shows it.
test.each<[string, Partial<Booking>, string[], string[]]>([
  ['is open', {}, ['Confirme seu horário', 'OLÁ, BIA'], [...CALENDARS, ...ANSWERS]],
  [
    'waits for the professional: the client has nothing to confirm',
    { pending: true },
    ['Pedido enviado!', 'Studio Ana vai confirmar seu horário em breve.'],
    [...CALENDARS, ...ANSWERS.slice(1)],
  ],
  [
    'was accepted by the professional: whether the client comes is still open',
    { status: 'Confirmado' },
    ['Horário confirmado'],
    [...CALENDARS, ...ANSWERS],
  ],
  [
    'was cancelled by the professional',
    { status: 'Cancelado', client_response: 'confirmado' },
    ['Para um novo horário, fale com Studio Ana.'],
    [],
  ],
  [
    'was cancelled by the client',
    { status: 'Cancelado', client_response: 'cancelado' },
    ['Tudo certo. O profissional foi avisado.'],
    [],
  ],
  ['is over', { expired: true, video_url: 'https://meet.google.com/a' }, ['Este horário já passou'], []],
  [
    'can no longer be cancelled here',
    { can_cancel: false, contact: '71 99999-1234' },
    ['Cancelamento pelo link só até 24 h antes. Para cancelar agora, fale com Studio Ana.'],
    [...CALENDARS, ...ANSWERS.slice(0, 2), 'Falar no WhatsApp'],
  ],
  [
    'has a deposit that the professional looks for',
    { deposit: { status: 'informado', amount: 30 }, pix: PIX },
    ['Aguardando a confirmação do sinal', 'R$ 30,00 por Pix'],
    [...CALENDARS, ...ANSWERS.slice(1)],
  ],
  [
    'was paid in full while its deposit was still awaited',
    { payment: 'Pago', deposit: { status: 'pendente', amount: 30 }, due: 0, pix: PIX },
    ['Confirme seu horário'],
    [...CALENDARS, ...ANSWERS],
  ],
  [
    'was missed, for a fee that is paid',
    { status: 'No-show', expired: true, value: 40, noshow_fee: 40, payment: 'Pago', due: 0 },
    ['Taxa de falta (Corte)'],
    [],
  ],
  [
    'has a paid deposit',
    { deposit: { status: 'pago', amount: 30 }, pix: PIX, due: 70 },
    ['Sinal de R$ 30,00 recebido · falta R$ 70,00', 'Pague com Pix'],
    [...CALENDARS, ...ANSWERS],
  ],
  [
    'has a paid deposit, and no Pix is received any more',
    { deposit: { status: 'pago', amount: 30 }, due: 70 },
    ['Sinal de R$ 30,00 recebido · falta R$ 70,00'],
    [...CALENDARS, ...ANSWERS],
  ],
  ['is paid in part', { due: 70 }, ['R$ 30,00 recebidos · falta R$ 70,00'], [...CALENDARS, ...ANSWERS]],
  [
    'was cancelled after its deposit had come',
    { status: 'Cancelado', deposit: { status: 'pago', amount: 15 }, received: 15, contact: '71 99999-1234' },
    ['Sinal de R$ 15,00 recebido', 'Combine a devolução do sinal de R$ 15,00 com Studio Ana.'],
    ['Falar no WhatsApp'],
  ],
  [
    'was refused after its client had told of the deposit',
    { status: 'Cancelado', deposit: { status: 'informado', amount: 15 } },
    ['Combine a devolução do sinal de R$ 15,00 com Studio Ana.'],
    [],
  ],
  [
    'was cancelled, and its deposit returned',
    { status: 'Cancelado', deposit: { status: 'devolvido', amount: 15 } },
    ['Sinal de R$ 15,00 devolvido'],
    [],
  ],
  [
    'was paid in full, its deposit included',
    { payment: 'Pago', received: 100, due: 0, deposit: { status: 'pago', amount: 30 } },
    ['R$ 100,00 recebidos'],
    [...CALENDARS, ...ANSWERS],
  ],
  [
    'was paid in full and cancelled',
    { status: 'Cancelado', payment: 'Pago', received: 100, due: 0 },
    ['R$ 100,00 recebidos', 'Combine a devolução de R$ 100,00 com Studio Ana.'],
    [],
  ],
  [
    'the club pays, with a colleague',
    { paid_ahead: { by: 'club', includes: null }, due: 0, attendant: 'Bruna', profession: 'Cabelo' },
    ['Incluído no seu pacote ou clube: nada a pagar', 'Bruna', 'Studio Ana · Cabelo'],
    [...CALENDARS, ...ANSWERS],
  ],
  [
    'the club pays, though it is more than the plan names',
    { paid_ahead: { by: 'club', includes: 'Barba' }, due: 0, deposit: { status: 'pendente', amount: 30 } },
    ['Seu clube inclui: Barba'],
    [...CALENDARS, ...ANSWERS],
  ],
  [
    'a package pays, whose client has paid the deposit before',
    {
      paid_ahead: { by: 'package', includes: 'Pacote 4 sessões · Corte' },
      due: 0,
      deposit: { status: 'informado', amount: 30 },
    },
    ['Seu pacote inclui: 4 sessões · Corte', 'Aguardando a confirmação do sinal'],
    [...CALENDARS, ...ANSWERS.slice(1)],
  ],
  [
    'is by video',
    { video_url: 'https://meet.google.com/a' },
    [],
    [...CALENDARS, 'Entrar na chamada', ...ANSWERS],
  ],
])('a visit that %s', async (_, visit, texts, offered) => {
  await open(visit);
  // A text may stand in more than one place, so one match or more will do; with none,
  // `getAllByText` throws. Its default normalizer makes the no-break space in amounts a plain one,
  // as the table writes it.
  for (const text of texts) expect(screen.getAllByText(text)).toBeTruthy();
  // That the professional accepted must replace the headline that asks for a confirmation, though
  // the button for it stays.
  if (visit.status === 'Confirmado') expect(screen.queryByText('Confirme seu horário')).toBeNull();
  expect(buttons()).toEqual(offered);
});

// The procedure refuses with a short message, for which the page shows a sentence of its own.
// `AnswerArea` closes the form only after an answer that went through, so the form and its text
// must still be there.
test('a refused cancellation says why and keeps what was written', async () => {
  await open({}, { respond_booking: 'fora do prazo' });
  fireEvent.click(screen.getByLabelText('Cancelar horário'));
  fireEvent.change(screen.getByLabelText('Mensagem (opcional)'), { target: { value: 'Fiquei doente' } });
  fireEvent.click(screen.getByLabelText('Confirmar cancelamento'));
  await screen.findByText('O prazo para cancelar pelo link já passou. Fale com o profissional.');
  expect(screen.getByDisplayValue('Fiquei doente')).toBeTruthy();
});

// 10:00 and a `duration` of 120 minutes must end at 12:00 in the calendar entry.
test('a visit is as long in the calendar of the client as in that of the professional', async () => {
  // The returned object stands for a window that did open; a `null` would mean that the browser
  // had blocked it.
  const opened = jest.spyOn(window, 'open').mockReturnValue({} as Window);
  await open({});
  fireEvent.click(screen.getByLabelText('Google Agenda'));
  // Decoded first, so that the slash between start and end matches even if the address has it
  // escaped.
  expect(decodeURIComponent(String(opened.mock.lastCall?.[0]))).toContain('20250307T100000/20250307T120000');
});

test('an answer can be taken back until another is sent', async () => {
  // The reply is the visit with its new `client_response`, and from that the page shows the answer
  // instead of the buttons.
  await open({}, { respond_booking: { client_response: 'remarcar' } });
  fireEvent.click(screen.getByLabelText('Preciso remarcar'));
  fireEvent.click(screen.getByLabelText('Enviar pedido'));
  await screen.findByText('Pedido de remarcação enviado');
  fireEvent.click(screen.getByLabelText('Mudar resposta'));
  // Taking the answer back brings all three choices again, not just the one that was pressed
  // before.
  expect(buttons()).toEqual([...CALENDARS, ...ANSWERS]);
});

// The page was opened with 10:00 and the visit then moves to 11:30. The first press must show the
// new time with a notice and confirm nothing; the second one, given with the new time in view,
// goes through.
test('a visit that was moved meanwhile is shown at its new time before it is confirmed', async () => {
  await open({});
  const moved = { time: '11:30' };
  // `respond_booking` would accept at once, so a page that skipped the comparison would show
  // "Presença confirmada!" too early and fail below.
  backend({ get_booking: moved, respond_booking: { ...moved, client_response: 'confirmado' } });
  fireEvent.click(screen.getByLabelText('Confirmar presença'));
  await screen.findByText('O horário mudou. Confira o novo dia e horário antes de confirmar.');
  expect(screen.getByText('às 11:30')).toBeTruthy();
  expect(screen.queryByText('Presença confirmada!')).toBeNull();
  fireEvent.click(screen.getByLabelText('Confirmar presença'));
  await screen.findByText('Presença confirmada!');
});

test('who answers for a visit that was cancelled meanwhile sees that it was', async () => {
  // Opened as accepted, so that the old headline is there to be replaced.
  await open({ status: 'Confirmado' });
  // Both replies tell of the cancellation: the refusal explains the failed answer, and
  // `get_booking` gives the visit as it is now.
  backend({ get_booking: { status: 'Cancelado' }, respond_booking: 'cancelado' });
  fireEvent.click(screen.getByLabelText('Preciso remarcar'));
  fireEvent.click(screen.getByLabelText('Enviar pedido'));
  await screen.findAllByText('Horário cancelado');
  expect(screen.getByText('Este horário já foi cancelado.')).toBeTruthy();
  // An error line alone would not be enough: the headline must no longer claim that the visit
  // stands.
  expect(screen.queryByText('Horário confirmado')).toBeNull();
});

test('who confirms a visit for which a deposit was asked meanwhile is shown how to pay it', async () => {
  await open({});
  // `DepositCard` needs both an open deposit and `pix`; with one of them missing the button
  // expected below would not appear.
  const asked = { deposit: { status: 'pendente' as const, amount: 30 }, pix: PIX };
  backend({ get_booking: asked, respond_booking: 'aguardando o profissional' });
  fireEvent.click(screen.getByLabelText('Confirmar presença'));
  await screen.findByText('Este horário aguarda o sinal ou a resposta do profissional.');
  expect(buttons()).toContain('Já paguei o sinal');
});

// Here the report is not refused: the procedure replies with the visit, which turns out to be
// cancelled. The page must read the status in that reply instead of taking it for a success.
test('who reports the deposit of a visit refused meanwhile learns that it was', async () => {
  const report_deposit = {
    status: 'Cancelado' as const,
    deposit: { status: 'pendente' as const, amount: 30 },
  };
  await open({ deposit: { status: 'pendente', amount: 30 }, pix: PIX }, { report_deposit });
  fireEvent.click(screen.getByLabelText('Já paguei o sinal'));
  // A pattern, since the message goes on with how to get the deposit back.
  await screen.findByText(/^Este horário já foi cancelado. Combine a devolução/);
});
