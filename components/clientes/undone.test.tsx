/*
 * Runs the undo of several panels against real stored records. A mock stands in for the toast, so
 * a test takes the undo function from its last call and runs it by hand. Between a removal and its
 * undo the first test writes to the same record, as another phone would, and expects both changes
 * to survive. The second test has no such write and checks that a service and the Pix settings
 * return.
 */
import { act, fireEvent, screen } from '@testing-library/react';

import { useData } from '@/lib/data/records/DataProvider';
import { openScreen } from '@/lib/data/testing/openScreen';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { ToastOptions } from '@/lib/toast/useToast';

import { PixForm } from '../cobrancas/PixForm';
import { ServicePanel } from '../perfil/ServicePanel';

import { LoyaltyPanel } from './fidelidade/LoyaltyPanel';
import { PointsSettings } from './fidelidade/PointsSettings';
import { SpecialDatesPanel } from './SpecialDatesPanel';

const show = jest.fn<void, [string, ToastOptions?]>();

/**
 * Renders nothing until the client is stored, so the panels come up once the test has saved her.
 */
function Ana() {
  const ana = useData().clientById('ana');
  return (
    ana && (
      <>
        <SpecialDatesPanel client={ana} />
        <LoyaltyPanel client={ana} />
        <PointsSettings />
      </>
    )
  );
}

test('"Desfazer" takes back what was changed here, and leaves what came from another phone meanwhile', async () => {
  const { press, settle, data } = await openScreen(<Ana />, show);
  const wedding = { id: 'w', label: 'Casamento', date: '05-10' };
  const degree = { id: 'd', label: 'Formatura', date: '12-01' };
  const [nails, hair] = [
    { name: 'Unhas', cost: 10 },
    { name: 'Escova', cost: 20 },
  ];
  // With `everyN` at 1, three visits done earn three rewards; the count of available ones below
  // rests on this.
  await act(async () => {
    data().update({ loyalty: { enabled: true, everyN: 1, reward: 'Corte', rewards: [nails] } });
    await data().saveClient({ id: 'ana', name: 'Ana', phone: '', specialDates: [wedding] });
    for (const id of ['1', '2', '3'])
      await data().saveAppointment({
        id,
        clientId: 'ana',
        date: `2027-01-0${id}`,
        time: '10:00',
        service: 'Corte',
        value: 50,
        status: 'Realizado',
        payment: 'Pago',
      });
  });
  // Takes the latest toast, so it has to run before the next action shows another.
  const undo = async () => {
    await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
    await settle();
  };

  await press('Remover data Casamento');
  // Wedding is already gone here, and the undo must add it again without dropping the degree.
  await act(() => data().saveClient({ id: 'ana', specialDates: [degree] }));
  await undo();
  expect(data().clientById('ana')?.specialDates).toEqual([wedding, degree]);

  const redeem = screen.getByRole('button', { name: 'Resgatar' });
  // Both clicks land in one `act`, before the button can render again, and still count as one
  // redemption.
  act(() => [1, 2].forEach(() => fireEvent.click(redeem)));
  await settle();
  expect(data().clientById('ana')?.loyaltyRedeemed).toBe(1);
  // The other phone brings the count to 2. Undo takes off its own one instead of restoring the old
  // 0, which leaves 1 redeemed and 2 of 3 available.
  await act(() => data().saveClient({ id: 'ana', loyaltyRedeemed: 2 }));
  await undo();
  expect(data().clientById('ana')?.loyaltyRedeemed).toBe(1);
  screen.getByText('2 recompensa(s) disponível(is)');

  await press('Remover recompensa Unhas');
  act(() => data().update(({ loyalty }) => ({ loyalty: { ...loyalty, rewards: [hair] } })));
  await undo();
  expect(data().profile.loyalty?.rewards).toEqual([nails, hair]);
});

/**
 * The service panel goes away with its service, so the undo has to work after that.
 */
function Business() {
  const [service] = useProfile().profile.services;
  return (
    <>
      {service && <ServicePanel service={service} onClose={() => undefined} />}
      <PixForm />
    </>
  );
}

test('a service and the key for Pix come back, too', async () => {
  const { press, data } = await openScreen(<Business />, show);
  const pix = { keyType: 'email' as const, key: 'ana@velmora.app', name: 'Ana', city: 'Salvador' };
  const cut = { id: 'cut', name: 'Corte', price: 50, frequencyDays: 30 };
  act(() => data().update({ pix, services: [cut] }));
  for (const name of ['Excluir serviço', 'Remover Pix']) {
    await press(name);
    await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
  }
  expect(data().profile).toMatchObject({ pix, services: [cut] });
});
