/*
 * Saves three visits for next year, adds the national holidays with the button of the panel, and
 * checks that the toast counts only the visits in the way and that its action opens the earliest
 * of them.
 */
import { act } from '@testing-library/react';
import { router } from 'expo-router';

import { nationalHolidays } from '@/lib/agenda/horarios/holidays';
import { openScreen } from '@/lib/data/testing/openScreen';
import { today } from '@/lib/format/dates';
import type { ToastOptions } from '@/lib/toast/useToast';

import { BlockPeriod } from './BlockPeriod';

test('holidays tell of the visits that stand on them, and lead to the first', async () => {
  const show = jest.fn<void, [string, ToastOptions?]>();
  const push = jest.spyOn(router, 'push').mockReturnValue(undefined);
  const { data, press, settle } = await openScreen(<BlockPeriod />, show);
  // Next year's dates lie ahead on whatever day the test runs.
  const year = Number(today().slice(0, 4)) + 1;
  const [newYear, , , , , may] = nationalHolidays(year);
  const visit = {
    payment: 'Pendente' as const,
    clientId: '',
    service: 'Aula',
    value: 80,
    time: '09:00',
    status: 'Agendado' as const,
  };
  // The later visit is saved before the earlier one, so the order of saving cannot pass for the
  // order of dates. The one on 2 January stands on no holiday, which keeps the count at 2 of 3.
  for (const [id, date] of [
    ['later', may!.date],
    ['first', newYear!.date],
    ['free', `${year}-01-02`],
  ] as const) {
    await act(() => data().saveAppointment({ ...visit, id, date }));
  }
  await settle();

  await press('Adicionar feriados nacionais');
  const [told, options] = show.mock.lastCall!;
  expect(told).toMatch(
    /^\d+ feriados nacionais adicionados\. Atenção: 2 atendimento\(s\) já marcado\(s\) nesse período\.$/,
  );
  await options!.action!.onPress();
  expect(push).toHaveBeenCalledWith({ pathname: '/agendamento/[id]', params: { id: 'first' } });
});
