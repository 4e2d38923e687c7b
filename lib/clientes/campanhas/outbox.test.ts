/*
 * Runs the outbox on a map in place of the account's stored keys, so a test can compare the list
 * in memory with what was written. Messages go in through enqueue, where addOut merges twins and
 * caps the list. The later tests hand that outbox to sendQueued with a made-up send, whose result
 * settles back into the same list.
 */
import type { AccountKeys } from '@/lib/data/account';

import { loadOutbox } from './outbox';
import { addOut, outboxLine, readOutbox, type OutboxMessage } from './outboxList';
import type { Campaign, CampaignResult } from './sendCampaign';
import { sendQueued } from './sendQueued';

/**
 * The subject doubles as id, so two calls with one subject are twins for addOut, and calls with
 * different subjects never merge.
 */
const campaign = (subject: string, clientIds = ['ana']) => ({
  kind: 'email' as const,
  id: subject,
  subject,
  message: 'Oi!',
  clientIds,
  label: subject,
});
const chat = { kind: 'whatsapp' as const, id: 'chat', to: '71999991234', text: 'Oi, Ana!' };

/** The outbox of a device, beside what is written there. */
function open(stored = '') {
  const entries = new Map([['outbox', stored]]);
  const keys = {
    get: (key: string) => entries.get(key) ?? null,
    // The map changes before the promise is returned, so written() sees a change right after
    // enqueue or removeOut without awaiting.
    set: async (key: string, value: string) => void entries.set(key, value),
  } as unknown as AccountKeys;
  return { outbox: loadOutbox(keys), written: () => readOutbox(entries.get('outbox') ?? null) };
}

test('the same text waits once, for everyone whom it was written to', () => {
  const { outbox, written } = open('{"not": "a list"}');
  const told: string[] = [];
  outbox.onQueued(({ id }) => told.push(id));
  outbox.enqueue(campaign('Volta', ['ana', 'bia']));
  // The twin keeps its own id and takes on only caio. Listeners still hear of "second", the id of
  // the item handed in, which is not in the list.
  outbox.enqueue({ ...campaign('Volta', ['bia', 'caio']), id: 'second' });
  outbox.enqueue(chat);
  outbox.enqueue(chat);
  expect(outbox.list()).toMatchObject([{ id: 'Volta', clientIds: ['ana', 'bia', 'caio'] }, { id: 'chat' }]);
  expect(written()).toEqual(outbox.list());
  expect(told).toEqual(['Volta', 'second', 'chat', 'chat']);
  outbox.removeOut('Volta');
  expect(written()).toMatchObject([{ id: 'chat' }]);
});

test('the oldest goes when too many wait', () => {
  let list: readonly OutboxMessage[] = [];
  // That is 101 campaigns, 0 to 100. The last one makes the list too long, and the slice to 100
  // drops "0".
  for (let at = 0; at <= 100; at++) list = addOut(list, { ...campaign(`${at}`), at });
  expect([list.length, list[0]?.id]).toEqual([100, '1']);
});

test.each([
  [[], ''],
  [[chat], '1 mensagem pronta para abrir no WhatsApp'],
  [[campaign('a'), campaign('b')], '2 campanhas de e-mail na fila'],
  [[chat, campaign('a'), chat], '2 mensagens prontas para abrir no WhatsApp e 1 campanha de e-mail na fila'],
])('%#: "%s"', (list, line) => {
  expect(outboxLine(list.map((item) => ({ ...item, at: 0 })))).toBe(line);
});

describe('with the network back', () => {
  const sentAll: CampaignResult = { sent: 1, rest: [], unsent: [], offline: false };

  test('campaigns leave in order until one fails, which then waits behind the others', async () => {
    const { outbox } = open();
    for (const subject of ['a', 'b', 'c']) outbox.enqueue(campaign(subject));
    const queued = jest.fn();
    // Listening starts after the three were enqueued, so the one call counted below comes from
    // settling the failed b.
    outbox.onQueued(queued);
    const told: string[] = [];
    const send = async ({ id, clientIds }: Campaign) =>
      id === 'b' ? { ...sentAll, sent: 0, unsent: clientIds } : sentAll;
    await sendQueued(outbox, send, ({ subject }) => told.push(subject));
    expect(told).toEqual(['a']);
    // a left nobody over and is gone, b moved to the end, and c was not tried because the run
    // stops at a failure.
    expect(outbox.list().map(({ id }) => id)).toEqual(['c', 'b']);
    expect(queued).toHaveBeenCalledTimes(1);
  });

  test('who joined meanwhile and who was over the limit of the day wait on; what was discarded is not sent', async () => {
    const { outbox } = open();
    outbox.enqueue(campaign('a', ['ana', 'bia']));
    outbox.enqueue(campaign('b'));
    const send = jest.fn(async () => {
      // caio joins a while its send is under way. The campaign being sent still names ana and bia,
      // so only those two count as tried.
      outbox.enqueue(campaign('a', ['caio']));
      outbox.removeOut('b');
      return { ...sentAll, rest: ['bia'] };
    });
    await sendQueued(outbox, send, () => undefined);
    // Of the tried ana and bia, bia is left by the limit, so ana alone is taken out and caio
    // stays.
    expect(outbox.list()).toMatchObject([{ id: 'a', clientIds: ['bia', 'caio'] }]);
    expect(send).toHaveBeenCalledTimes(1);
  });
});
