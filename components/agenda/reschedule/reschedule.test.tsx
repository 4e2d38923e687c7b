/*
 * Tests that moving a missed visit with a paid fee leaves that visit alone and books a second one,
 * which the next move then changes. The buttons call move from one hook, opened for the same id
 * throughout.
 */
import { act } from '@testing-library/react';

import { useReschedule } from '@/lib/agenda/atendimento/useReschedule';
import { visit } from '@/lib/agenda/testing/visit';
import { openScreen } from '@/lib/data/testing/openScreen';

const TIMES = ['09:00', '11:00'];

function Times() {
  const { move } = useReschedule('visit');
  return TIMES.map((time) => (
    <button key={time} onClick={() => void move({ date: '2027-03-15', time })}>
      {time}
    </button>
  ));
}

test('a missed visit whose fee is paid keeps both; another one is booked at its own price, and moves on', async () => {
  const show = jest.fn();
  const { data, press, settle } = await openScreen(<Times />, show);
  const missed = {
    status: 'No-show',
    payment: 'Pago',
    value: 40,
    noShowFee: 40,
    priceBeforeFee: 100,
  } as const;
  // The press on 09:00 books at 100, taken from priceBeforeFee and not from the fee of 40. The
  // press on 11:00 moves that booking, so two records are left, not three.
  await act(async () => void (await data().saveAppointment(visit(missed))));
  await press('09:00');
  await settle();
  await press('11:00');
  expect(data().appointments).toMatchObject([
    missed,
    { time: '11:00', value: 100, payment: 'Pendente', status: 'Agendado' },
  ]);
});
