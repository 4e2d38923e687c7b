/*
 * Checks whom `clientWith` picks when several clients share a number.
 */
import { clientWith } from './clientWith';
import cases from './clientWith.cases.json';

const PHONE = '(71) 99999-1234';
/**
 * The position becomes `createdAt`, so Maria is the oldest. The first test reverses the list, so
 * that age has to decide and not the order given.
 */
const family = ['Maria Souza', 'Ana Souza', 'Ána Lima'].map((name, createdAt) => ({
  name,
  phone: PHONE,
  createdAt,
  sample: false,
}));

test.each(cases)('of a family with one number: $name', ({ typed, found }) => {
  expect(clientWith([...family].reverse(), '5571999991234', typed)?.name).toBe(found);
});

test('a name without its number is nobody, and so is an example', () => {
  expect(clientWith(family, '(71) 98888-1234', 'Maria Souza')).toBeUndefined();
  expect(clientWith([{ ...family[0]!, sample: true }], PHONE, 'Maria Souza')).toBeUndefined();
});
