import { emergencyReserve } from './reserve';
import { deposits, entry, goal } from './testing/records';

const savings = (opening: number) => ({
  id: 'p',
  createdAt: 0,
  updatedAt: 0,
  name: 'Poupança',
  kind: 'poupanca' as const,
  opening,
  archived: false,
});

// The first deposit of a goal has the id "0": with an entry of that name it has left an account.
test.each([
  ['a goal that notes what the savings hold', 13_200, [12_600], false, 13_200],
  ['savings that are not all here', 500, [12_600], false, 12_600],
  ['a deposit out of an account lies beside the savings', 500, [300, 200], true, 800],
  ['more noted than saved, and a deposit out of an account', 500, [300, 900], true, 1200],
  ['a part of it was taken out again', 500, [300, -100], true, 700],
  ['all of it, and more', 500, [300, -400], true, 500],
])('money put aside counts once: %s', (_name, saved, amounts, fromAccount, reserve) => {
  const txs = fromAccount ? [entry({ id: '0', category: 'Metas' })] : [];
  expect(emergencyReserve([savings(saved)], [goal({ deposits: deposits(...amounts) })], txs)).toBe(reserve);
});
