import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { AccountContext } from '@/lib/data/account';
import { DataProvider, useData } from '@/lib/data/DataProvider';
import type { Appointment } from '@/lib/data/records';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import type { BookingSettings } from '@/lib/perfil/records';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { ToastContext } from '@/lib/toast/useToast';
import { DepositBox } from './DepositBox';
import { NoShowFee } from './NoShowFee';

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

async function open(visit: Partial<Appointment> = {}, booking: Partial<BookingSettings> = {}) {
  const account = await openAccount('ana', await memoryFile());
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  const { result } = renderHook(() => ({ ...useData(), ...useProfile() }), {
    wrapper: ({ children }: PropsWithChildren) => (
      <ThemeProvider>
        <ToastContext value={{ show }}>
          <AccountContext value={account}>
            <ProfileProvider>
              <DataProvider>
                <Visits />
                {children}
              </DataProvider>
            </ProfileProvider>
          </AccountContext>
        </ToastContext>
      </ThemeProvider>
    ),
  });
  await settle();
  act(() => result.current.update({ booking }));
  await act(async () => void (await result.current.saveAppointment({ ...BOOKED, ...visit })));
  return async (name: string) => {
    fireEvent.click(screen.getByRole('button', { name }));
    await settle();
    return result.current.appointments[0];
  };
}

test('a deposit that arrived confirms the visit, and can be doubted again', async () => {
  const press = await open();
  expect(await press('Sinal recebido')).toMatchObject({
    depositStatus: 'pago',
    status: 'Confirmado',
    pendingApproval: false,
  });
  expect(show).toHaveBeenLastCalledWith('Sinal de R$ 30,00 recebido. Horário confirmado.');
  screen.getByText('Falta receber R$ 70,00 no atendimento.');
  expect(await press('Desfazer')).toMatchObject({ depositStatus: 'informado', status: 'Confirmado' });
});

test('the deposit of a cancelled visit can be given back', async () => {
  const press = await open({ status: 'Cancelado', depositStatus: 'pago', payment: 'Pago' });
  expect(screen.queryByText('Desfazer')).toBeNull();
  expect(await press('Sinal devolvido')).toMatchObject({ depositStatus: 'devolvido', status: 'Cancelado' });
  expect(screen.queryByRole('button')).toBeNull();
});

test('a missed visit becomes a charge for its fee', async () => {
  const missed = { status: 'No-show', value: 80, deposit: null } as const;
  const press = await open(missed, { feeType: 'percent', feeValue: 50 });
  const charge = { value: 40, noShowFee: 40, payment: 'Pendente' };
  expect(await press('Cobrar taxa de falta (R$ 40,00)')).toMatchObject(charge);
  expect(onCharge).toHaveBeenCalledWith(expect.objectContaining(charge));
  screen.getByText('Taxa de falta: R$ 40,00 · em Cobranças');
  expect(await press('Remover taxa')).toMatchObject({ value: 80, noShowFee: null });
  screen.getByText('Cobrar taxa de falta (R$ 40,00)');
});
