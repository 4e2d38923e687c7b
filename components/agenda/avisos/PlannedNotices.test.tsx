/*
 * Checks that the list of planned notices leaves out those of a locked area, here "servicos", and
 * keeps the others.
 */
import { screen } from '@testing-library/react';

import { openScreen } from '@/lib/data/testing/openScreen';

import { PlannedNotices } from './PlannedNotices';

const mockNotices = [
  { id: 'visit-2h', title: 'Em 2 horas (10:00): Ana Lima', at: 1 },
  { id: 'bill-luz-1', title: 'Luz vence hoje', at: 2 },
  { id: 'rem-1', title: 'Lembrete', at: 3 },
];
jest.mock('@/native/notifications', () => ({ plannedNotices: async () => mockNotices }));
const mockLock = { isLocked: (area: string) => area === 'servicos' };
jest.mock('@/lib/conta/bloqueio/AreaLockProvider', () => ({ useAreaLock: () => mockLock }));

test('what the phone will announce of a locked area stays hidden', async () => {
  await openScreen(<PlannedNotices />);
  // Waits for the loaded list first; before that, a missing "Ana Lima" would prove nothing.
  await screen.findByText('Luz vence hoje');
  screen.getByText('Lembrete');
  expect(screen.queryByText(/Ana Lima/)).toBeNull();
});
