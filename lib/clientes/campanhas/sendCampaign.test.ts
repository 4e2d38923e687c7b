/*
 * Feeds sendCampaign a list of backend answers and checks the summed result and the number of
 * calls, since the loop must stop by itself.
 */
import { sendCampaign } from './sendCampaign';

const mockInvoke = jest.fn();
const mockRpc = jest.fn(async () => ({ data: 'ana' }));
// Jest hoists this above the constants, so the arrow functions look up the mocks only when called.
jest.mock('@/lib/data/sync/backend', () => ({
  backend: {
    functions: { invoke: (_: string, { body }: { body: object }) => mockInvoke(body) },
    rpc: () => mockRpc(),
  },
}));

const campaign = { id: 'c', subject: 'Volta', message: 'Oi!', clientIds: ['ana', 'bia', 'caio', 'dora'] };
const lost = { data: null, error: { name: 'FunctionsFetchError' } };

// In the first case 2 and 1 add up to 3. In the last, next is as long as what was handed in, which
// ends the loop after one call.
test.each([
  [
    'portion by portion, up to the limit of the day',
    [{ data: { sent: 2, next: ['caio'], rest: ['dora'] } }, { data: { sent: 1 } }],
    { sent: 3, rest: ['dora'], unsent: [], offline: false },
  ],
  [
    'until the network goes',
    [{ data: { sent: 2, next: ['caio', 'dora'] } }, lost],
    { sent: 2, rest: [], unsent: ['caio', 'dora'], offline: true },
  ],
  [
    'but not what another call is sending',
    [{ data: { sent: 0, next: campaign.clientIds } }],
    { sent: 0, rest: [], unsent: campaign.clientIds, offline: false },
  ],
])('a campaign is sent %s', async (_, answers, result) => {
  mockInvoke.mockReset();
  for (const answer of answers) mockInvoke.mockResolvedValueOnce(answer);
  expect(await sendCampaign(campaign, false)).toEqual(result);
  expect(mockInvoke).toHaveBeenCalledTimes(answers.length);
  expect(mockInvoke).toHaveBeenLastCalledWith(expect.objectContaining({ id: 'c' }));
});
