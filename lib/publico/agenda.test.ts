/*
 * Checks what the booking page works out by itself from the agenda it was given: days, deposit,
 * policy lines, refusal texts and referral codes. The base agenda is open Monday to Friday with
 * nothing blocked, and a test overrides just the fields it is about. Its today is fixed, so the
 * results don't depend on when the tests run.
 */
import { BOOKING_REFUSALS, expectedDeposit, offeredDays, policyLines, referralOf } from './agenda';
import type { PublicAgenda } from './answers';
import { refusalText } from './refusals';

/** 2026-03-02 is a Monday. */
const agenda = (fields: Partial<PublicAgenda>) =>
  ({
    today: '2026-03-02',
    days_ahead: 6,
    open_days: [1, 2, 3, 4, 5],
    blocked: [],
    ...fields,
  }) as PublicAgenda;

test('the days offered begin with today of the business, without closed ones and days off', () => {
  // Seven days are looked at, the 2nd to the 8th. The 3rd to the 5th are blocked, both ends
  // included, and the 7th and 8th are a weekend.
  expect(offeredDays(agenda({ blocked: [{ start: '2026-03-03', end: '2026-03-05' }] }))).toEqual([
    '2026-03-02',
    '2026-03-06',
  ]);
  expect(offeredDays(agenda({ days_ahead: 0 }))).toEqual(['2026-03-02']);
  // 90 is cut to 60 days ahead, and today comes on top.
  expect(offeredDays(agenda({ days_ahead: 90, open_days: [0, 1, 2, 3, 4, 5, 6] }))).toHaveLength(61);
});

test('the deposit follows the price after the coupon', () => {
  const rule = agenda({ deposit: { type: 'percent', value: 30 } });
  expect([expectedDeposit(rule, 100), expectedDeposit(rule, 80)]).toEqual([30, 24]);
  expect(expectedDeposit(agenda({ deposit: null }), 100)).toBe(0);
});

test('the policy names its limit and its fee', () => {
  const policy = { text: 'Avise antes.', cancel_hours: 24, fee_type: 'percent', fee_value: 50 } as const;
  expect(policyLines(policy)).toEqual([
    'Avise antes.',
    'Cancelamento pelo link até 24 h antes do horário.',
    'Falta sem aviso: taxa de 50% do valor.',
  ]);
  expect(policyLines({ text: null, cancel_hours: 0, fee_type: 'fixed', fee_value: 30 })).toEqual([
    'Falta sem aviso: taxa de R$ 30,00.',
  ]);
});

test.each([
  ['horário indisponível', 'Esse horário acabou de ser ocupado. Escolha outro.'],
  ['profissional indisponível', 'Esse profissional não está disponível. Escolha outro.'],
  ['agenda indisponível', 'Agenda indisponível no momento.'],
  ['duplicate key value', 'Tente de novo.'],
])('"%s" is told in words of the page', (message, text) =>
  expect(refusalText({ message }, BOOKING_REFUSALS, 'Tente de novo.')).toBe(text),
);

test('only a sound referral code counts', () => {
  // Three characters are one too few, a hyphen is outside the pattern, and an array or undefined
  // stops at the type check.
  expect(['ab12cd', 'ab1', 'ab-123', ['ab12', 'cd34'], undefined].map(referralOf)).toEqual([
    'AB12CD',
    null,
    null,
    null,
    null,
  ]);
});
