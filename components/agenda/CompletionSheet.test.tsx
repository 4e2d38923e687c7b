/*
 * Checks whom "Outro horário" proposes for the next visit: the colleague who attended the last one
 * or, if that person isn't in the team, the owner.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { useEffect } from 'react';

import { visit } from '@/lib/agenda/testing/visit';
import { openScreen } from '@/lib/data/testing/openScreen';
import { today } from '@/lib/format/dates';
import { team } from '@/lib/loja/stores';
import { OWNER } from '@/lib/publico/agenda';

import type { Actions } from './actions';
import { CompletionSheet } from './CompletionSheet';

/**
 * Carries the team's documents out of React, so the test can save a member. The effect below
 * renews it whenever they change.
 */
let members: ReturnType<typeof team.use>;
function Team() {
  const documents = team.use();
  useEffect(() => void (members = documents), [documents]);
  return null;
}

test.each([
  ['a colleague', 'bia', 'bia'],
  ['one who has left', 'gone', OWNER],
])('another time after a visit with %s', async (_, memberId, next) => {
  const newAppointment = jest.fn<void, Parameters<Actions['newAppointment']>>();
  // Only this one action exists here; pressing a button that needs another would fail.
  const actions = { newAppointment } as Partial<Actions> as Actions;
  const { data, settle } = await openScreen(
    <>
      <Team />
      <CompletionSheet visitId="visit" actions={actions} onClose={() => undefined} />
    </>,
  );
  // The sheet was mounted before its visit existed and fills up once client and visit are saved.
  await act(async () => {
    members.save({ id: 'bia', name: 'Bia', active: true } as Parameters<typeof members.save>[0]);
    await data().saveClient({ id: 'ana', name: 'Ana Lima', phone: '' });
    await data().saveAppointment(visit({ date: today(), status: 'Realizado', memberId }));
  });
  await settle();
  fireEvent.click(screen.getByText('Outro horário'));
  expect(newAppointment.mock.lastCall![0]).toMatchObject({ clientId: 'ana', memberId: next });
});
