/*
 * Drives the status sheet, the video panel and the coupon panel of one visit through the real data
 * layer, with only the router and the toast replaced. Day shows the visit as a button with its
 * time and step, so a test can read the outcome of a change from the screen. Each test starts with
 * open, which saves the client and then the visit.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { useState } from 'react';

import { useStatusSetter } from '@/lib/agenda/atendimento/useStatusSetter';
import { dayItems, type DayItem } from '@/lib/agenda/dayItems';
import { visit } from '@/lib/agenda/testing/visit';
import { useData } from '@/lib/data/records/DataProvider';
import { openScreen } from '@/lib/data/testing/openScreen';
import type { ToastOptions } from '@/lib/toast/useToast';

import { CouponPanel } from './detail/CouponPanel';
import { StatusSheet } from './StatusSheet';
import { VideoPanel } from './VideoPanel';

const mockPush = jest.fn();
jest.mock('expo-router', () => ({ useRouter: () => ({ push: mockPush }) }));

/**
 * One mock for the whole file, so the tests look at its last call and not at the number of calls.
 */
const show = jest.fn<void, [string, ToastOptions?]>();

/** The visits of a day, each of which opens the sheet. */
function Day() {
  const { appointments, clients } = useData();
  const setStatus = useStatusSetter();
  const [picked, setPicked] = useState<DayItem | null>(null);
  // The default visit has to fall on this day, or there would be no button to press and neither
  // panel.
  const items = dayItems(appointments, clients, '2027-03-08', 0);
  return (
    <>
      {items.map((item) => (
        <button key={item.a.id} onClick={() => setPicked(item)}>{`${item.a.time} ${item.st}`}</button>
      ))}
      <StatusSheet item={picked} onClose={() => setPicked(null)} onPick={(...to) => void setStatus(...to)} />
      {items[0] && <VideoPanel a={items[0].a} cl={items[0].client} />}
      {items[0] && <CouponPanel a={items[0].a} />}
    </>
  );
}

/**
 * Records are saved after the screen is up, inside act, so the rows are there when the test goes
 * on.
 */
async function open() {
  const app = await openScreen(<Day />, show);
  await act(async () => {
    await app.data().saveClient({ id: 'ana', name: 'Ana Maria Souza', phone: '11987654321' });
    await app.data().saveAppointment(visit());
  });
  return app;
}

test('a visit moves by the sheet, and "Desfazer" takes back the step alone', async () => {
  const { press, data } = await open();
  await press('10:00 agendado');
  screen.getByText('10:00 · Corte');
  await press('Em atendimento');
  // "Ana Maria Souza" is shortened to the first name and the last initial.
  expect(show.mock.lastCall?.[0]).toBe('Ana S.: Em atendimento.');
  screen.getByText('10:00 atendimento');

  // The time changes between the step and its undo. An undo that put the whole record back would
  // return to 10:00; the row must read 11:00 with the old step.
  await act(() => data().updateAppointment('visit', { time: '11:00' }));
  await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
  screen.getByText('11:00 agendado');
});

test('a visit that another phone has put back is not under way here', async () => {
  // Clearing the check-in and setting the start to 0 must be enough for the row to fall back to
  // "agendado", though the step was taken on this device.
  const { press, data } = await open();
  await press('10:00 agendado');
  await press('Em atendimento');
  // As a sync brings it.
  await act(() => data().updateAppointment('visit', { checkedInAt: null, startedAt: 0 }));
  screen.getByText('10:00 agendado');
});

test('the sheet leads to the visit', async () => {
  const { press } = await open();
  await press('10:00 agendado');
  await press('Abrir agendamento');
  expect(mockPush).toHaveBeenCalledWith('/agendamento/visit');
});

test('a pasted link becomes the call of the visit', async () => {
  const { press, data } = await open();
  const paste = (value: string) =>
    fireEvent.change(screen.getByLabelText('Ou cole o link (Meet, Zoom…)'), { target: { value } });
  // A plain word is no address, so the panel answers with its error text.
  paste('amanhã');
  await press('Salvar link');
  screen.getByText('Link inválido. Cole o endereço completo da chamada.');
  paste('zoom.us/j/12');
  await press('Salvar link');
  expect(data().appointments[0]?.videoUrl).toBe('https://zoom.us/j/12');
  screen.getByText('Zoom · o link vai junto na confirmação e no lembrete.');

  await press('Remover link');
  await press('Gerar sala de vídeo');
  // Only this part of the generated address is checked, so the rest is free to vary.
  expect(data().appointments[0]?.videoUrl).toMatch(/Velmora-/);
});

test('a coupon takes its discount off the price, once', async () => {
  const { press, data } = await open();
  // The coupon panel stays away while the profile has no coupons, so one is added before the code
  // can be typed.
  act(() => data().update({ coupons: [{ code: 'VOLTA10', kind: 'percent', amount: 10, until: null }] }));
  const type = (value: string) => fireEvent.change(screen.getByLabelText('Código'), { target: { value } });
  type('outro');
  await press('Aplicar');
  screen.getByText('Cupom não encontrado.');
  // The field turns this into "VOLTA 10", which must still match VOLTA10 despite the space.
  type('volta 10');
  await press('Aplicar');
  // 10 percent of 50 is 5, which leaves 45; price, discount and code are all stored on the visit.
  expect(data().appointments[0]).toMatchObject({ value: 45, discount: 5, coupon: 'VOLTA10' });
  expect(show.mock.lastCall?.[0]).toBe('Cupom aplicado: −R$ 5,00.');
  screen.getByText('VOLTA10 · desconto de R$ 5,00');

  // Undo brings the price back to 50 and removes the coupon, so the code field appears again.
  await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
  expect(data().appointments[0]?.value).toBe(50);
  screen.getByLabelText('Código');
});
