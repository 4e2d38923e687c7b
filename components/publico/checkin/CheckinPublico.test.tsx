/*
 * Plays check-ins through the whole page with a faked `fetch` and a faked clock. `open` lines up
 * the answers for the check-in calls and returns the bodies sent, and `arrive` types a number and
 * presses the button. As the clock stands still by itself, the helpers advance it by 0 inside
 * `act`, which lets pending promises settle and the page redraw.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import type { CheckinResult } from '@/lib/publico/answers';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import CheckinPublico from './CheckinPublico';

// The clock has to be faked before the page is drawn, or its timers would run in real time.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Opens the page; a client's number gets these answers, a text being a refusal. */
async function open(...answers: (CheckinResult | string)[]) {
  const sent: object[] = [];
  global.fetch = jest.fn(async (address: string, { body }: { body: string }) => {
    // Other calls use up none of the lined-up answers.
    if (!address.endsWith('/checkin')) {
      return {
        ok: true,
        json: async () => (address.endsWith('get_checkin') ? { professional: 'Studio Ana' } : null),
      };
    }
    // Noted before the answer is looked at, so a request that then fails is in the list, too.
    sent.push(JSON.parse(body));
    const answer = answers.shift();
    // Rejects, as `fetch` does without a connection; the other texts become a reply with `ok`
    // false.
    if (answer === 'offline') throw new TypeError('Failed to fetch');
    const refused = typeof answer === 'string';
    return { ok: !refused, json: async () => (refused ? { message: answer, code: 'P0001' } : answer) };
  }) as unknown as typeof fetch;
  render(
    <ThemeProvider>
      <CheckinPublico id="ana" query={{}} />
    </ThemeProvider>,
  );
  await act(() => jest.advanceTimersByTimeAsync(0));
  // The fake goes on adding to this same array after `open` has returned.
  return sent;
}

/**
 * Looked up anew on each call, because the field goes away while an answer is shown.
 */
const phone = () => screen.getByLabelText('Telefone com DDD');
const press = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
    await jest.advanceTimersByTimeAsync(0);
  });
const arrive = async (number: string) => {
  fireEvent.change(phone(), { target: { value: number } });
  await press('Avisar que cheguei');
};

const ANA = { found: true, again: false, first_name: 'Ana', time: '10:00', service: 'Corte' } as const;

test('a client says that they have come; 12 seconds later the next one finds an empty form', async () => {
  const sent = await open(ANA, { ...ANA, again: true });
  // Nine digits only, 2 + 4 + 3, so the page must object without sending anything.
  await arrive('(71) 9999-123');
  expect(screen.getByText('Digite o telefone com DDD.')).toBeTruthy();
  expect(sent).toEqual([]);

  await arrive('(71) 99999-1234');
  expect(sent).toEqual([{ p_slug: 'ana', p_phone: '(71) 99999-1234' }]);
  expect(screen.getByText('Pronto, Ana!')).toBeTruthy();
  expect(screen.getByText('10:00 · Corte')).toBeTruthy();
  await press('Próximo cliente');
  expect(phone()).toHaveProperty('value', '');

  // The first answer was closed by hand, and its timer must be gone. These 8 seconds and the 11.9
  // below come to 19.9, so a timer left over from it would have closed the second answer too soon.
  await act(() => jest.advanceTimersByTimeAsync(8_000));
  await arrive('(71) 99999-1234');
  expect(screen.getByText('Você já avisou, Ana!')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(11_900));
  expect(screen.getByText('O profissional já sabe que você chegou.')).toBeTruthy();
  // 11,900 + 100 = 12,000 ms, the moment at which the form comes back empty.
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(phone()).toHaveProperty('value', '');
});

test.each<[CheckinResult | string, string]>([
  [{ found: false, queue: true }, 'Peça para entrar na fila de espera na recepção.'],
  [{ found: false, queue: false }, 'Fale com o profissional na recepção.'],
  ['muitas tentativas', 'Muitas tentativas. Chame o profissional.'],
  ['telefone inválido', 'Telefone inválido.'],
  ['check-in indisponível', 'Não foi possível agora. Chame o profissional.'],
  ['offline', 'Sem internet. Tente de novo.'],
])('%j is told as "%s"', async (answer, text) => {
  await open(answer);
  await arrive('71999991234');
  expect(screen.getByText(text)).toBeTruthy();
  // A refusal leaves the form and its number in place. An answer with `found: false` replaces the
  // form, so there is no field to look at.
  if (typeof answer === 'string') expect(phone()).toHaveProperty('value', '71999991234');
});
