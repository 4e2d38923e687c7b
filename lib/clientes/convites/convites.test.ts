/*
 * Follows the invitations from the visits that make them due, through the log that silences them,
 * to the text that is sent. `due` reduces the result to keys, so a test compares both which
 * invitations there are and their order. Dates count back from `TODAY`, and the log uses small
 * numbers as times.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Client } from '@/lib/data/records';
import { addDays } from '@/lib/format/dates';
import { BOASVINDAS_DEFAULT, MARCO_DEFAULT } from '@/lib/perfil/inviteTexts';

import { invitesSent, markInvite, undoInvite } from './inviteLog';
import { inviteMessage } from './inviteMessage';
import { invitesDue } from './invites';

const TODAY = '2027-03-31';
const client = (id: string, fields: Partial<Client> = {}) => ({ id, name: id, ...fields }) as Client;
const done = (clientId: string, daysAgo: number, times = 1) =>
  Array.from({ length: times }, () =>
    visit({ clientId, date: addDays(TODAY, -daysAgo), status: 'Realizado' }),
  );
/**
 * Unless visits are given, each client has one, three days ago, which makes just the welcome due.
 */
const due = (clients: Client[], visits = clients.flatMap(({ id }) => done(id, 3))) =>
  invitesDue(clients, visits, TODAY).map(({ key }) => key);

// Both windows include their last day: 14 days for the welcome, 30 for a milestone. Nine visits 90
// days ago keep the welcome out of the milestone cases, and 11 visits are no milestone, even
// though the tenth was just passed.
test.each([
  ['a first visit 14 days ago', done('ana', 14), ['ana:boasvindas']],
  ['15 days ago', done('ana', 15), []],
  ['10 visits, the last one 30 days ago', [...done('ana', 90, 9), ...done('ana', 30)], ['ana:marco:10']],
  ['31 days ago', [...done('ana', 90, 9), ...done('ana', 31)], []],
  ['11 visits', [...done('ana', 90, 9), ...done('ana', 2, 2)], []],
  ['5 in the first days', done('ana', 2, 5), ['ana:boasvindas', 'ana:marco:5']],
  ['one that was only booked', [visit({ date: TODAY })], []],
  ['an example', [{ ...done('ana', 1)[0]!, sample: true }], []],
])('%s', (_, visits, keys) => expect(due([client('ana')], visits)).toEqual(keys));

test.each([
  [1, true],
  [-1, false],
])('a client with a visit in %d days is booked again: %s', (later, hasFuture) => {
  const visits = [...done('ana', 3), visit({ clientId: 'ana', date: addDays(TODAY, later) })];
  expect(invitesDue([client('ana')], visits, TODAY)).toMatchObject([{ hasFuture }]);
});

test('welcomes come first, and then whoever was here last', () => {
  // Ana's fifth visit was yesterday, later than the others' visits, yet her milestone comes after
  // both welcomes.
  const visits = [...done('ana', 60, 4), ...done('ana', 1), ...done('bia', 5), ...done('caio', 2)];
  expect(
    due(
      ['ana', 'bia', 'caio'].map((id) => client(id)),
      visits,
    ),
  ).toEqual(['caio:boasvindas', 'bia:boasvindas', 'ana:marco:5']);
});

test('what was skipped is due again once that is taken back; other milestones stay', () => {
  const ana = client('ana', { inviteLog: [{ at: 1, kind: 'marco', n: 10 }] });
  const skipped = { ...ana, ...markInvite(ana, { kind: 'boasvindas', n: 1 }, { now: 5, skipped: true }) };
  expect(due([skipped])).toEqual([]);
  // The entry at 1 is older than 2 and left out. A welcome is logged without its `n`.
  expect(invitesSent([skipped], 2)).toEqual([{ at: 5, kind: 'boasvindas', skipped: true, client: skipped }]);

  // Marking again replaces the skipped entry at 5, while milestones 10 and 25 differ in `n` and
  // stay side by side: 1, 7, 8.
  const sent = { ...skipped, ...markInvite(skipped, { kind: 'boasvindas', n: 1 }, { now: 7 }) };
  const both = { ...sent, ...markInvite(sent, { kind: 'marco', n: 25 }, { now: 8 }) };
  expect(both.inviteLog?.map(({ at }) => at)).toEqual([1, 7, 8]);
  expect(due([{ ...both, ...undoInvite(both, { kind: 'boasvindas' }) }])).toEqual(['ana:boasvindas']);
  expect(undoInvite(both, { kind: 'marco', n: 25 }).inviteLog).toHaveLength(2);

  const full = client('ana', {
    inviteLog: Array.from({ length: 20 }, (_, n) => ({ at: n, kind: 'marco', n })),
  });
  // The log keeps 20 entries, so the 21st pushes out the oldest, with `n` 0.
  const next = markInvite(full, { kind: 'marco', n: 100 }).inviteLog;
  expect([next?.length, next?.[0]?.n]).toEqual([20, 1]);
});

// In the third template the line with the empty link goes, as does the dash before the missing
// name, while the unknown {dia} stays as written.
test.each([
  [BOASVINDAS_DEFAULT, '', 'Oi Ana, obrigado pela visita! Foi um prazer atender você no Corte.'],
  [MARCO_DEFAULT, '', 'Oi Ana! Hoje fechamos 10 visitas juntos. Muito obrigado pela confiança!'],
  ['Oi!\nMarque: {link_agenda}\nAté {dia}, — {profissional}', '', 'Oi!\nAté {dia}'],
  ['Oi {nome}! Marque: {link_agenda}', 'https://x', 'Oi Ana! Marque: https://x'],
])('%j with the link "%s"', (template, link, text) => {
  const invite = { client: { name: ' Ana Lima', service: '' }, n: 10, lastService: 'Corte' };
  expect(inviteMessage(template, invite, { link })).toBe(text);
});
