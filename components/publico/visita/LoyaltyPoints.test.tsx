/*
 * Checks the loyalty card by itself, with a `fetch` that hands out prepared answers in turn. One
 * test follows a redemption through to the reloaded points, the others cover a refusal and a lost
 * connection.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import type { LoyaltyPoints as Points, RedemptionAnswer } from '@/lib/publico/answers';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { LoyaltyPoints } from './LoyaltyPoints';

/**
 * With 60 points the reward for 20 is within reach, while the one for 100 lacks 40.
 */
const POINTS: Points = {
  balance: 60,
  perReal: 1.5,
  rewards: [
    { name: 'Brinde', cost: 20 },
    { name: 'Hidratação', cost: 100 },
  ],
  redemptions: [],
};

/** Each list is answered in its order; `null` is a lost connection. */
async function open(points: Points[], redemptions: (RedemptionAnswer | null)[] = []) {
  // Returned while still empty and filled as requests come in, so a test can look at it before and
  // after a press.
  const redeemed: unknown[] = [];
  global.fetch = jest.fn((address: string, { body }: { body: string }) => {
    const isRedemption = address.endsWith('redeem_loyalty_points');
    if (isRedemption) redeemed.push(JSON.parse(body));
    // `shift` uses the answers up: one request more than the list holds fails like a lost
    // connection.
    const answer = isRedemption ? redemptions.shift() : points.shift();
    return answer
      ? Promise.resolve({ ok: true, json: () => Promise.resolve(answer) })
      : Promise.reject(new TypeError('Failed to fetch'));
  }) as unknown as typeof fetch;
  render(
    <ThemeProvider>
      <LoyaltyPoints token="abc" />
    </ThemeProvider>,
  );
  // Fits any first answer with a balance of 60.
  await screen.findByText('Seus pontos: 60');
  return redeemed;
}

const press = (label: string) => fireEvent.click(screen.getByLabelText(label));

test('a reward is asked for in two steps, and the points that are left show', async () => {
  const after: Points = { ...POINTS, balance: 40, redemptions: [{ reward: 'Brinde', status: 'pendente' }] };
  const redeemed = await open([POINTS, after], [{ ok: true }]);
  expect(screen.getByText('1,5 ponto(s) a cada R$ 1 em atendimentos pagos')).toBeTruthy();
  expect(screen.getByText('100 pontos · faltam 40')).toBeTruthy();
  // A reward that is too dear must not even reach the second step.
  press('Resgatar Hidratação');
  expect(screen.queryByLabelText('Confirmar resgate')).toBeNull();

  press('Resgatar Brinde');
  // Choosing a reward sends nothing yet; the request leaves with the confirmation.
  expect(redeemed).toEqual([]);
  press('Confirmar resgate');
  await screen.findByText('Resgate pedido: Brinde. Combine a entrega no próximo atendimento.');
  await screen.findByText('Seus pontos: 40');
  expect(screen.getByText('Últimos resgates: Brinde (pendente)')).toBeTruthy();
  expect(redeemed).toEqual([{ p_token: 'abc', p_reward: 'Brinde' }]);
});

// A refusal arrives as a normal reply with `ok: false` in its body, whereas `null` makes `fetch`
// itself reject.
test.each<[string, RedemptionAnswer | null]>([
  ['Muitos resgates hoje. Tente amanhã.', { ok: false, error: 'limite' }],
  ['Não foi possível resgatar. Tente de novo.', null],
])('a request that fails says "%s"', async (text, answer) => {
  await open([POINTS], [answer]);
  press('Resgatar Brinde');
  press('Confirmar resgate');
  await screen.findByText(text);
  // After a failure the reward can be chosen again.
  expect(screen.getByLabelText('Resgatar Brinde')).toBeTruthy();
});
