/*
 * Mounts the enrolment list and the class actions for each stored class and drives them by their
 * labels, as a person would. The small host component hands its store hooks out to module
 * variables, so that code outside React can save classes and bookings. `open` adds two clients and
 * one class, then gives back a way to press and a way to read the stored class. Toasts end up in
 * the `show` mock, from which the tests read the message and call its undo.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { Fragment, useEffect } from 'react';

import { Button } from '@/components/ui';
import { useDaysOff } from '@/lib/agenda/horarios/useDaysOff';
import { classBookings, classGroups } from '@/lib/agenda/turmas/stores';
import { openScreen } from '@/lib/data/testing/openScreen';
import { addDays, fmtLong, today } from '@/lib/format/dates';
import type { ToastOptions } from '@/lib/toast/useToast';

import { ClassActions } from './ClassActions';
import { Enrolled } from './Enrolled';

const show = jest.fn<void, [string, ToastOptions?]>();
let list: ReturnType<typeof classGroups.use>;
let booked: ReturnType<typeof classBookings.use>;

function Yoga() {
  const [groups, bookings] = [classGroups.use(), classBookings.use()];
  // Runs after each render, having no dependency list, so both variables hold what the hooks
  // returned last. `void` keeps the array from being returned, since React would take it for a
  // cleanup function.
  useEffect(() => void ([list, booked] = [groups, bookings]));
  const daysOff = useDaysOff();
  return (
    <>
      <Button
        label="Folga"
        onPress={() => daysOff.block({ label: 'Folga', start: today(), end: '2999-12-31' })}
      />
      {groups.items.map((group) => (
        <Fragment key={group.id}>
          <Enrolled group={group} />
          <ClassActions group={group} />
        </Fragment>
      ))}
    </>
  );
}

async function open(members: string[], wait: string[]) {
  show.mockClear();
  const { data, press, settle } = await openScreen(<Yoga />, show);
  // With all seven weekdays, the class meets on the date two days ahead, whatever day the tests
  // run on.
  const week = { days: [0, 1, 2, 3, 4, 5, 6], time: '18:00' };
  await act(async () => {
    for (const name of ['Ana', 'Bia']) await data().saveClient({ id: name, name, phone: '' });
    // One place only: with Ana in it, Bia can move up only once Ana has really left the stored
    // class.
    list.save({
      id: 'yoga',
      name: 'Yoga',
      ...week,
      capacity: 1,
      members,
      wait,
      attendance: {},
      online: true,
    });
  });
  await settle();
  return { press, group: () => list.current()[0]! };
}

test('who was removed by mistake stays; only after that the next one moves up', async () => {
  const { press, group } = await open(['Ana'], ['Bia']);
  // These three stay real so that awaited work which depends on them still goes on while the clock
  // is held.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  try {
    await press('Remover Ana da turma');
    expect(show.mock.lastCall?.[0]).toBe('Ana saiu da turma.');
    expect(screen.queryByLabelText('Remover Ana da turma')).toBeNull();
    // The undo is taken from the options of the last toast. The six seconds after it show that no
    // removal is still pending.
    await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
    await act(() => jest.advanceTimersByTimeAsync(6000));
    screen.getByLabelText('Remover Ana da turma');
    expect(group().members).toEqual(['Ana']);

    await press('Remover Ana da turma');
    await act(() => jest.advanceTimersByTimeAsync(6000));
    expect(group()).toMatchObject({ members: ['Bia'], wait: [] });
    expect(show.mock.lastCall?.[0]).toMatch(/^Bia saiu da espera/);
  } finally {
    jest.useRealTimers();
  }
});

test('who has booked by the link is told of to a new member, on a day off and when the class goes', async () => {
  const { press } = await open([], []);
  const date = addDays(today(), 2);
  const booking = { groupId: 'yoga', phone: '', canceledAt: null, token: '', promotedAt: null };
  // The booking fills the only place on that one date, while the class has no weekly member. Dora
  // can therefore be enrolled, but the toast has to name the date that is taken.
  act(() => void booked.save({ ...booking, date, name: 'Caio', status: 'confirmado' }));
  fireEvent.change(screen.getByLabelText('Inscrever cliente'), { target: { value: 'Dora' } });
  await press('Cadastrar "Dora" e escolher');
  expect(show.mock.lastCall?.[0]).toBe(
    `Dora inscrito. Em ${fmtLong(date)} a vaga já é de uma reserva pelo link.`,
  );
  await press('Folga');
  expect(show.mock.lastCall?.[0]).toMatch('Atenção: 1 lugar(es) em turma já marcado(s)');
  await press('Excluir turma');
  expect(show.mock.lastCall?.[0]).toMatch('Atenção: 1 vaga reservada pelo link');
});
