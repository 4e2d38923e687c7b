/*
 * Follows a client's dates from typing to greeting, with a fixed day for today throughout.
 * addSpecialDate stores them, upcomingDates and upcomingBirthdays find the next time each comes
 * round, and dateMessage and couponLine put that into words. The birthday coupon is checked apart,
 * from its code to the day it is pruned. Dates without a year are kept as MM-DD, those with one as
 * YYYY-MM-DD.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { client } from '@/lib/clientes/testing/client';
import type { Client, SpecialDate } from '@/lib/data/records';
import type { Coupon } from '@/lib/perfil/areaSettings';

import {
  birthdayCoupon,
  birthdayCouponCode,
  couponLine,
  dateMessage,
  pruneBirthdayCoupons,
  withBirthdayCoupon,
} from './greetings';
import { addSpecialDate } from './specialDates';
import { upcomingBirthdays, upcomingDates } from './upcoming';

/**
 * The surname is there on purpose: greetings must shorten the name to "Dona Ana", not to "Dona".
 */
const dona = (fields: Partial<Client> = {}) => client({ name: 'Dona Ana Lima', ...fields });
const special = (date: string, label = 'Casamento'): SpecialDate => ({ id: 's1', label, date });

// Twenty is the limit, so 19 others leave room for one more and 20 do not. A typed 1/2 is the
// first of February, stored as 02-01.
test.each<[typed: [string, string], had: number, string]>([
  [[' ', '01/02'], 0, 'Dê um nome à data (ex.: Casamento).'],
  [['Bodas', '31/02'], 0, 'Data inválida. Use DD/MM ou DD/MM/AAAA.'],
  [['Bodas', '1/2'], 20, 'Máximo de 20 datas por cliente.'],
  [['Bodas', '1/2'], 19, 'Bodas 02-01'],
  [['a'.repeat(50), '01/02/2030'], 0, `${'a'.repeat(40)} 2030-02-01`],
])('the typed date %j after %s others gives "%s"', ([label, date], had, text) => {
  const dates = Array.from({ length: had }, () => special('01-01'));
  const read = addSpecialDate(dates, { label, date }, 'new');
  // The new date goes to the end, so the last one shows how label and date were stored.
  const last = 'value' in read && read.value.at(-1);
  expect(last ? `${last.label} ${last.date}` : 'errors' in read && Object.values(read.errors)[0]).toBe(text);
});

test('dates come round in order, the next year too', () => {
  // Each client tests one rule: Bia has a nameless date, Dona Ana one that can't be read, demo is
  // a sample, and Caio and Duda have only visits.
  const clients = [
    client({ id: 'bia', name: 'Bia', birthday: '1990-01-02', specialDates: [special('2020-12-30', '')] }),
    dona({ birthday: '12-30', specialDates: [special('amanhã')] }),
    client({ id: 'demo', birthday: '12-30', sample: true }),
    client({ id: 'caio', name: 'Caio' }),
    client({ id: 'duda', name: 'Duda' }),
  ];
  const done = { status: 'Realizado' } as const;
  // Caio's no-show doesn't count, so his first visit is the one on 31 December. Duda's first visit
  // is today, which makes zero years and no anniversary.
  const visits = [
    visit({ clientId: 'caio', date: '2025-12-30', status: 'No-show' }),
    visit({ clientId: 'caio', date: '2025-12-31', ...done }),
    visit({ clientId: 'duda', date: '2026-12-30', ...done }),
  ];
  const shown = (dates: ReturnType<typeof upcomingDates>) =>
    dates.map(({ id, label, date, inDays, years }) => [id, label, date, inDays, years]);
  // Bia comes before Dona Ana because dates on the same day are sorted by name. Her birthday is
  // three days off, across the new year: 2027 less 1990 gives 37.
  expect(shown(upcomingDates(clients, visits, '2026-12-30'))).toEqual([
    ['bia:s1', 'Data especial', '2026-12-30', 0, 6],
    ['ana:niver', 'Aniversário', '2026-12-30', 0, undefined],
    ['caio:cliente', 'Aniversário de cliente', '2026-12-31', 1, 1],
    ['bia:niver', 'Aniversário', '2027-01-02', 3, 37],
  ]);
  // One day ahead leaves out Bia's birthday, and clientSince leaves out Caio.
  expect(upcomingDates(clients, visits, '2026-12-30', 1, { clientSince: false })).toHaveLength(2);
  // Birthdays keep the sample client, which upcomingDates drops. Without a birth year there is no
  // age.
  expect(upcomingBirthdays(clients, '2026-12-30').map(({ client: { id }, age }) => [id, age])).toEqual([
    ['ana', undefined],
    ['demo', undefined],
    ['bia', 37],
  ]);
});

test('a date that is still ahead comes on its own day, not a year before', () => {
  // Month and day alone would fall 11 days after 30 December 2026, but the noted year puts it 376
  // days away, outside the 30-day window.
  const engaged = [dona({ specialDates: [special('2028-01-10')] })];
  expect(upcomingDates(engaged, [], '2026-12-30')).toEqual([]);
  // Zero years is kept here; only a client anniversary is dropped for it.
  expect(upcomingDates(engaged, [], '2027-12-30')).toMatchObject([{ date: '2028-01-10', years: 0 }]);
});

test('a birthday has one coupon a year, which goes when it has run out', () => {
  // The year's last digit is hashed last, so the next year raises the hash by one and S becomes T.
  expect([2025, 2026].map((year) => birthdayCouponCode('abc', year))).toEqual(['NIVERI49S', 'NIVERI49T']);
  // No days are given, so the default of 30 runs from 20 December to 19 January.
  const gift = birthdayCoupon('abc', '2025-12-20', { kind: 'value', amount: 15 });
  expect(gift).toEqual({ code: 'NIVERI49S', kind: 'value', amount: 15, until: '2026-01-19' });
  expect(birthdayCoupon('abc', '2025-12-20', { kind: 'percent', amount: 150 }).amount).toBe(100);
  const other: Coupon = { code: 'VOLTA', kind: 'percent', amount: 10, until: '2020-01-01' };
  // The coupon still counts on its last day and goes the day after. VOLTA ran out long ago but
  // stays, as only codes starting with NIVER are pruned.
  expect(pruneBirthdayCoupons([gift, other], '2026-01-19')).toEqual([gift, other]);
  expect(pruneBirthdayCoupons([gift, other], '2026-01-20')).toEqual([other]);
  // The client has been promised another amount since.
  expect(withBirthdayCoupon([gift, other], { ...gift, amount: 20 }, '2026-01-19')).toEqual([
    other,
    { ...gift, amount: 20 },
  ]);
});

test('greetings say what the day is, and bring the coupon along', () => {
  const today = '2026-12-30';
  const found = upcomingDates(
    [dona({ birthday: '12-30', specialDates: [special('12-30'), { ...special('12-31'), id: 's2' }] })],
    [visit({ date: '2025-12-30', status: 'Realizado' })],
    today,
  );
  // A client has one first visit, so an anniversary that is still ahead needs a list of its own.
  const ahead = upcomingDates([dona()], [visit({ date: '2026-01-02', status: 'Realizado' })], today);
  const coupon: Coupon = { code: 'NIVER1', kind: 'value', amount: 1500, until: '2027-01-19' };
  // The first text is empty because birthdays use the professional's own template.
  expect([...found, ...ahead].map((date) => dateMessage(date, 'Studio'))).toEqual([
    '',
    'Oi Dona Ana! Lembrei que hoje é uma data especial (Casamento). Desejo um dia lindo! 💛\nStudio',
    'Oi Dona Ana! Hoje faz 1 ano que você é cliente. Obrigado pela confiança! 💛\nStudio',
    'Oi Dona Ana! Lembrei que dia 31/12 é uma data especial (Casamento). Desejo um dia lindo! 💛\nStudio',
    'Oi Dona Ana! Dia 02/01 faz 1 ano que você é cliente. Obrigado pela confiança! 💛\nStudio',
  ]);
  expect(couponLine(coupon)).toBe(
    '\nPresente: cupom NIVER1 com R$ 1500,00 de desconto, válido até 19/01/2027.',
  );
  expect(couponLine({ ...coupon, kind: 'percent', amount: 10 })).toContain(' com 10% de desconto');
  // A coupon worth nothing is not mentioned.
  expect(couponLine({ ...coupon, amount: 0 })).toBe('');
});
