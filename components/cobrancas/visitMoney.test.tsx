/*
 * Tests the money of a single visit: its deposit and the fee for missing it. Each test opens a
 * screen with one saved visit, then presses buttons of `DepositBox` and `NoShowFee` or changes the
 * visit through the data provider. What counts is the saved record, the text on the screen, or
 * both. `MoneyProvider` wraps the visits together with anything a test puts beside them.
 */
import { act, screen } from '@testing-library/react';
import type { ReactNode } from 'react';

import { usePackageOperations } from '@/lib/clientes/pacotes/usePackageOperations';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { openScreen } from '@/lib/data/testing/openScreen';
import { MoneyProvider } from '@/lib/negocio/dinheiro/useSums';
import type { BookingSettings } from '@/lib/perfil/records';

import { DepositBox } from './DepositBox';
import { NoShowFee } from './NoShowFee';

/**
 * The visit that tests start from and override in part: of R$ 100, a deposit of R$ 30 is pending,
 * which leaves R$ 70 once it arrives. `as const` keeps the statuses as literal types.
 */
const BOOKED = {
  clientId: 'c1',
  date: '2027-03-08',
  time: '09:00',
  service: 'Corte',
  value: 100,
  status: 'Agendado',
  payment: 'Pendente',
  deposit: 30,
  depositStatus: 'pendente',
  pendingApproval: true,
} as const;

const show = jest.fn();
const onCharge = jest.fn();

function Visits() {
  return useData().appointments.map((a) => (
    <div key={a.id}>
      <DepositBox a={a} />
      <NoShowFee a={a} onCharge={onCharge} />
    </div>
  ));
}

/**
 * Sells a paid package of 4 sessions to 'c1', the client of the visit. It is drawn beside the
 * visits under the same providers, so the sale reaches the boxes already on the screen.
 */
function SellPackage() {
  const { savePackage } = usePackageOperations();
  const sold = { clientId: 'c1', name: '', sessionsTotal: 4, price: 300, paid: true, expiresOn: null };
  return <button onClick={() => void savePackage(sold)}>Vender pacote</button>;
}

/**
 * `visit` is laid over `BOOKED`, and `booking` sets such things as the fee rule. The settings go
 * in before the visit is saved.
 */
async function open(
  visit: Partial<Appointment> = {},
  booking: Partial<BookingSettings> = {},
  beside?: ReactNode,
) {
  const shown = (
    <MoneyProvider>
      <Visits />
      {beside}
    </MoneyProvider>
  );
  const { data, press } = await openScreen(shown, show);
  act(() => data().update({ booking }));
  await act(async () => void (await data().saveAppointment({ ...BOOKED, ...visit })));
  return {
    data,
    // The call inside is the `press` from `openScreen`, not this method. `data()` is read after
    // it, so the caller gets the visit as the press left it; the first one is enough, as `open`
    // saves just one.
    async press(name: string) {
      await press(name);
      return data().appointments[0];
    },
  };
}

// One press changes three fields: the deposit is paid, the visit confirmed and the approval no
// longer pending. 'Desfazer' takes back the deposit alone, and the visit stays 'Confirmado'.
test('a deposit that arrived confirms the visit, and can be doubted again', async () => {
  const { press } = await open();
  expect(await press('Sinal recebido')).toMatchObject({
    depositStatus: 'pago',
    status: 'Confirmado',
    pendingApproval: false,
  });
  expect(show).toHaveBeenLastCalledWith('Sinal de R$ 30,00 recebido. Horário confirmado.');
  screen.getByText('Falta receber R$ 70,00 no atendimento.');
  // The client has said nothing of it: it is asked for again.
  expect(await press('Desfazer')).toMatchObject({ depositStatus: 'pendente', status: 'Confirmado' });
});

test('nothing is left to receive of a visit that a package will pay', async () => {
  // The date is far ahead, so the visit is still to come whenever the test runs. With the deposit
  // paid, 70 is left until the package is sold.
  const { press } = await open({ date: '2099-03-08', depositStatus: 'pago' }, {}, <SellPackage />);
  screen.getByText('Falta receber R$ 70,00 no atendimento.');
  await press('Vender pacote');
  expect(screen.queryByText(/Falta receber/)).toBeNull();
});

// The box follows the visit: it waits for the deposit while the visit is booked, says that the
// client hasn't reported paying once it is done, and goes away when the whole visit is 'Pago'.
test('who has paid the whole visit is asked for no deposit', async () => {
  const { data } = await open();
  screen.getByText(/O horário fica aguardando o sinal/);
  await act(() => data().setStatus(data().appointments[0]!.id, 'Realizado'));
  screen.getByText('O cliente ainda não avisou que pagou.');
  await act(() => data().setPayment(data().appointments[0]!.id, 'Pago'));
  expect(screen.queryByText('SINAL POR PIX')).toBeNull();
});

// Here 'Pago' doesn't hide the box, because a cancelled visit may still owe the client the
// deposit. Once it is given back, no button is left.
test('the deposit of a cancelled visit can be given back', async () => {
  const { press } = await open({ status: 'Cancelado', depositStatus: 'pago', payment: 'Pago' });
  expect(screen.queryByText('Desfazer')).toBeNull();
  expect(await press('Sinal devolvido')).toMatchObject({ depositStatus: 'devolvido', status: 'Cancelado' });
  expect(screen.queryByRole('button')).toBeNull();
});

// 50 percent of 80 makes a fee of 40, which takes the place of the visit's value. Removing the fee
// brings 80 back and offers the same charge again.
test('a missed visit becomes a charge for its fee', async () => {
  const missed = { status: 'No-show', value: 80, deposit: null } as const;
  const { press } = await open(missed, { feeType: 'percent', feeValue: 50 });
  const charge = { value: 40, noShowFee: 40, payment: 'Pendente' };
  expect(await press('Cobrar taxa de falta (R$ 40,00)')).toMatchObject(charge);
  expect(onCharge).toHaveBeenCalledWith(expect.objectContaining(charge));
  screen.getByText('Taxa de falta: R$ 40,00 · em Cobranças');
  expect(await press('Remover taxa')).toMatchObject({ value: 80, noShowFee: null });
  screen.getByText('Cobrar taxa de falta (R$ 40,00)');
});

// The fee is again 40, and the paid deposit is also 40, so it shows as paid at once and `onCharge`
// isn't called.
test('a fee that the deposit covers asks for nothing more', async () => {
  // The mock is shared between tests, and a call from an earlier one could make the check below
  // fail.
  onCharge.mockClear();
  const missed = { status: 'No-show', value: 80, deposit: 40, depositStatus: 'pago' } as const;
  const { press } = await open(missed, { feeType: 'percent', feeValue: 50 });
  await press('Cobrar taxa de falta (R$ 40,00)');
  expect(onCharge).not.toHaveBeenCalled();
  screen.getByText('Taxa de falta: R$ 40,00 · paga');
});

// Moving the visit back to 'Agendado' drops the fee and restores 80 from `priceBeforeFee`. If the
// fee had been paid, its 40 stays as a part payment in `parts` and the visit turns 'Pendente',
// since 40 of the 80 is still missing.
test.each([
  ['Pendente', { status: 'Agendado', value: 80, noShowFee: null }],
  ['Pago', { status: 'Agendado', value: 80, noShowFee: null, payment: 'Pendente', parts: [{ amount: 40 }] }],
] as const)('a missed visit that moves has its price again; its fee was "%s"', async (payment, moved) => {
  const charged = { value: 40, noShowFee: 40, priceBeforeFee: 80 };
  const { data } = await open({ status: 'No-show', payment, ...charged });
  const { id } = data().appointments[0]!;
  // The update returns its own `undo`, which has to bring back the missed status, the fee of 40
  // and the kept price together.
  const { undo } = (await act(() => data().updateAppointment(id, { status: 'Agendado' })))!;
  expect(data().appointments).toMatchObject([moved]);
  await act(undo);
  expect(data().appointments).toMatchObject([{ status: 'No-show', ...charged }]);
});
