/*
 * Plays through the queue page against a faked backend, from joining to being served. Each test
 * sets what the backend answers per function, acts through labels and buttons, and moves fake time
 * forward to let the page ask again. The saved ticket in keyValue is shared between mounts, which
 * is how the tests imitate someone who comes back later.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import type { PublicQueue, QueueTicket } from '@/lib/publico/answers';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import FilaPublica from './FilaPublica';

const QUEUE: PublicQueue = {
  professional: 'Barbearia Zé',
  waiting: 2,
  wait_min: 60,
  services: [{ name: 'Corte' }, { name: 'Barba' }],
  blocked: [],
};
/**
 * The wait is rounded for display: these 58 minutes are expected as "~60 min", while the 60 of the
 * queue read "~1 h".
 */
const TICKET: QueueTicket = {
  professional: 'Barbearia Zé',
  first_name: 'Ana',
  status: 'fila',
  position: 3,
  wait_min: 58,
  service: 'Barba',
};

/** What the backend says at the moment. Of an error its words; "offline" gives no answer. */
let backend: { get_queue: unknown; join_queue: unknown; get_queue_ticket: unknown; leave_queue: unknown };
/**
 * The bodies of join_queue calls only, in order, including those that then fail.
 */
let sent: Record<string, unknown>[];

// Tests overwrite fields of backend, so it is built anew each time. The timers are faked before
// rendering, so that the page's own timers are already under control.
beforeEach(() => {
  jest.useFakeTimers();
  sent = [];
  backend = {
    get_queue: QUEUE,
    join_queue: 'token',
    get_queue_ticket: TICKET,
    leave_queue: { ...TICKET, status: 'saiu' },
  };
  global.fetch = jest.fn(async (address: string, { body }: { body: string }) => {
    // The last part of the address is the name of the backend function, which picks the answer.
    const name = address.split('/').at(-1) as keyof typeof backend;
    const answer = backend[name] ?? null;
    if (name === 'join_queue') sent.push(JSON.parse(body));
    // Rejects as fetch does without a connection, whereas an Error below becomes an answer with ok
    // false and a message.
    if (answer === 'offline') throw new TypeError('Failed to fetch');
    if (answer instanceof Error)
      return { ok: false, json: async () => ({ message: answer.message, code: 'P0001' }) };
    return { ok: true, json: async () => answer };
  }) as unknown as typeof fetch;
});
afterEach(async () => {
  // The key ends in the id the page is opened with. A token left behind would make the next test
  // start with a ticket instead of the form.
  await keyValue.remove('fila_ticket_ze');
  jest.useRealTimers();
});

/**
 * Advances the clock inside act and lets pending promises settle. pass(0) is therefore enough to
 * receive an answer that is already on its way.
 */
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
/**
 * Returns unmount, so that a test can close the page and open it again.
 */
async function open() {
  const { unmount } = render(
    <ThemeProvider>
      <FilaPublica id="ze" query={{}} />
    </ThemeProvider>,
  );
  await pass(0);
  return unmount;
}
const press = async (name: string) => {
  fireEvent.click(screen.getByRole('button', { name }));
  await pass(0);
};
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
const see = (...texts: string[]) => texts.forEach((text) => expect(screen.getByText(text)).toBeTruthy());

test('from the number to the turn; the same link shows the same place', async () => {
  const close = await open();
  see('2 pessoas na fila · ~1 h');
  // Trimmed, this is a single letter, which is refused as a name. The name is reported before the
  // missing phone.
  type('Seu nome', ' A ');
  await press('Entrar na fila');
  see('Informe seu nome.');
  type('Seu nome', ' Ana ');
  await press('Entrar na fila');
  see('Informe o telefone com DDD.');
  type('Telefone com DDD', '(71) 99999-1234');
  await press('Corte');
  await press('Barba');
  await press('Entrar na fila');
  // toMatchObject also compares the length of the array, so this proves that the two refused
  // attempts sent nothing. The second choice replaced the first, and the name went out trimmed.
  expect(sent).toMatchObject([
    { p_slug: 'ze', p_name: 'Ana', p_phone: '(71) 99999-1234', p_service: 'Barba' },
  ]);
  see('Ana, sua posição', '3º', '~60 min · Barba');

  close();
  // A new mount has only the saved token to go by, and must show the place without joining again.
  await open();
  see('3º');
  backend.get_queue_ticket = { ...TICKET, position: 1 };
  // The page is expected to ask for the ticket again within 15 seconds.
  await pass(15_000);
  see('1º', 'Você é o próximo. · Barba');
  backend.get_queue_ticket = 'offline';
  await pass(15_000);
  // Losing the connection adds a notice but keeps the last known position on screen.
  see('Sem conexão', '1º');
  backend.get_queue_ticket = { ...TICKET, status: 'chamado' };
  await pass(15_000);
  see('É a sua vez, Ana!');
  expect(screen.queryByText('Sem conexão')).toBeNull();
  backend.get_queue_ticket = { ...TICKET, status: 'atendido' };
  await pass(15_000);
  see('Atendimento concluído', 'Obrigado, Ana!');
  // Someone who was served gets no way to join again, unlike someone who left.
  expect(screen.queryAllByRole('button')).toEqual([]);
});

test('who leaves can join again, and a forgotten place makes room for the form', async () => {
  await keyValue.set('fila_ticket_ze', 'token');
  const close = await open();
  await press('Sair da fila');
  see('Você saiu da fila');
  await press('Entrar de novo');
  expect(screen.getByLabelText('Seu nome')).toHaveProperty('value', '');
  expect(keyValue.get('fila_ticket_ze')).toBeNull();

  close();
  await keyValue.set('fila_ticket_ze', 'yesterday');
  // The backend no longer knows this token, so the page must forget it and offer the form.
  backend.get_queue_ticket = null;
  await open();
  expect(screen.getByLabelText('Seu nome')).toBeTruthy();
  expect(keyValue.get('fila_ticket_ze')).toBeNull();
});

test('the backend can tell a request that is sent again from a new one', async () => {
  await open();
  const join = async () => {
    type('Seu nome', 'Ana');
    type('Telefone com DDD', '71999991234');
    await press('Entrar na fila');
  };
  backend.join_queue = 'offline';
  await join();
  backend.join_queue = 'token';
  await join();
  await press('Sair da fila');
  await press('Entrar de novo');
  await join();
  // The retry after a lost request must carry the same key, since the first one may have arrived
  // all the same. Joining again after leaving is a new request and needs a new key.
  const [lost, again, later] = sent.map(({ p_key }) => p_key);
  expect(lost).toMatch(/^\w{32}$/);
  expect(again).toBe(lost);
  expect(later).not.toBe(lost);
});

test('a place still shows after the queue has closed', async () => {
  await keyValue.set('fila_ticket_ze', 'token');
  // With no queue the page says it is unavailable, but a ticket already held is still read and
  // shown.
  backend.get_queue = null;
  await open();
  see('Fila indisponível', '3º');
});

test.each([
  [new Error('fila cheia'), 'A fila está cheia no momento. Fale com o profissional.'],
  [new Error('muitas entradas'), 'Muitas entradas agora. Tente mais tarde.'],
  [new Error('telefone inválido'), 'Telefone inválido. Use o DDD.'],
  [new Error('fila indisponível'), 'A fila não está aberta.'],
  [new Error('outra'), 'Não foi possível entrar na fila. Tente de novo.'],
  ['offline', 'Sem internet. Tente de novo.'],
])('%s is told as "%s"', async (refusal, text) => {
  backend.join_queue = refusal;
  await open();
  type('Seu nome', 'Ana');
  type('Telefone com DDD', '71999991234');
  await press('Entrar na fila');
  see(text);
  // A refusal must not empty the form.
  expect(screen.getByLabelText('Seu nome')).toHaveProperty('value', 'Ana');
});

test('who comes while it is closed reads so, and may join', async () => {
  // Empty hours count as closed with no next opening, so the text ends without "abre". The line
  // break in it matches a space here because getByText collapses whitespace.
  backend.get_queue = { ...QUEUE, waiting: 0, hours: {} };
  await open();
  see('Sem ninguém na frente. Entre agora. Fora do horário de sempre', 'Entrar na fila');
});
