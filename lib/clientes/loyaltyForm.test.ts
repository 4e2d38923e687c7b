/*
 * Checks how the typed card, rate and rewards are read. Each reader answers with a value or with
 * errors by field, and `said` reduces both to one thing to compare: the value, or the first
 * message.
 */
import { addReward, readCard, readRate } from './loyaltyForm';

const said = (read: { value: unknown } | { errors: object }) =>
  'value' in read ? read.value : Object.values(read.errors)[0];

// An empty field becomes the number 0 and so fails like '1' does. The blank reward of each row is
// trimmed to nothing, which brings in the usual one.
test.each([
  ['', 'Use de 2 a 100 atendimentos.'],
  ['1', 'Use de 2 a 100 atendimentos.'],
  ['101', 'Use de 2 a 100 atendimentos.'],
  ['2', { everyN: 2, reward: '1 atendimento grátis' }],
])('a reward every "%s" visits', (everyN, expected) => {
  expect(said(readCard({ everyN, reward: ' ' }))).toEqual(expected);
});

test.each([
  ['0,5', { perReal: 0.5 }],
  ['0', 'Use um número acima de 0, até 100.'],
  ['150', 'Use um número acima de 0, até 100.'],
])('%s points per real', (perReal, expected) => {
  expect(said(readRate({ perReal }))).toEqual(expected);
});

test('at most ten rewards, each with a name and a price', () => {
  const rewards = Array.from({ length: 10 }, () => ({ name: 'Brinde', cost: 10 }));
  expect(said(addReward([], { name: ' ', cost: '10' }))).toBe('Informe nome e pontos da recompensa.');
  expect(said(addReward([], { name: 'Brinde', cost: '0' }))).toBe('Informe nome e pontos da recompensa.');
  expect(said(addReward(rewards, { name: 'Brinde', cost: '5' }))).toBe('Máximo de 10 recompensas.');
  // Nine rewards are left after the slice, so the new one is the tenth and still fits.
  expect(said(addReward(rewards.slice(1), { name: ' Brinde ', cost: '5' }))).toHaveLength(10);
});
