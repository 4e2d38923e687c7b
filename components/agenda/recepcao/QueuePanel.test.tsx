/*
 * Tries the queue panel together with the real queue, clients and appointments, since serving
 * somebody touches all three. Reception stands in for the screen around it, and open fills the
 * data before each test begins. The tests then press buttons by their labels and compare what was
 * stored and what was said. Messages and links that would leave the app end in mocks.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { useEffect } from 'react';

import { activeQueue } from '@/lib/agenda/fila/queue';
import { useQueue } from '@/lib/agenda/fila/stores';
import { walkIn } from '@/lib/agenda/fila/testing/walkIn';
import { useServing } from '@/lib/agenda/fila/useServing';
import { visit } from '@/lib/agenda/testing/visit';
import { openScreen } from '@/lib/data/testing/openScreen';
import { iso, timeOf, today } from '@/lib/format/dates';
import { openInApp } from '@/native/appLink';

import { QueuePanel } from './QueuePanel';

// Calling somebody opens a link outside the app; the mock keeps its address for the test to read.
jest.mock('@/native/appLink', () => ({ openInApp: jest.fn(async () => undefined) }));

const MINUTE = 60_000;
const show = jest.fn();
const openVisit = jest.fn();
/**
 * Set by Reception, so that tests can fill and read the queue from outside the component.
 */
let queue: ReturnType<typeof useQueue>;

function Reception() {
  const documents = useQueue();
  // void keeps the assigned value from being returned, which React would take for a cleanup
  // function.
  useEffect(() => void (queue = documents), [documents]);
  const serving = useServing(openVisit);
  return <QueuePanel queue={activeQueue(documents.items)} serving={serving} isOpen onAdd={() => undefined} />;
}

/** The reception of a barber with one client and one service, and these people in its queue. */
async function open(...people: Parameters<typeof walkIn>[0][]) {
  const opened = await openScreen(<Reception />, show);
  await act(async () => {
    await opened.data().saveClient({ id: 'ana', name: 'Ana Lima', phone: '(71) 99999-1001' });
    const corte = { id: 'corte', name: 'Corte', price: 50, frequencyDays: 20, durationMin: 40 };
    opened.data().update({ name: 'Barbearia Zé', services: [corte] });
    // Each person joins a millisecond after the one before, so the queue keeps the order of the
    // arguments. The fields come last and can replace the time.
    queue.saveMany(
      people.map((fields, place) => walkIn({ joinedAt: Date.now() - MINUTE + place, ...fields })),
    );
  });
  await opened.settle();
  return opened;
}

test('a known client is served once, however often the button is pressed', async () => {
  // A whole day ago, so that the date and time expected below can only come from the call and not
  // from the moment of serving.
  const calledAt = Date.now() - 24 * 60 * MINUTE;
  // The same digits as the phone saved for Ana Lima, although that one has brackets and a dash and
  // the name differs: the number has to make the match.
  const person = { name: 'Ana L.', phone: '71999991001', service: 'Corte', durationMin: 40 };
  const { data, settle } = await open({ ...person, status: 'chamado', calledAt });
  const button = screen.getByRole('button', { name: 'Atender Ana L.' });
  fireEvent.click(button);
  // Pressed again before anything has settled, while the first press is still at work. One
  // appointment and one message must come of it.
  fireEvent.click(button);
  await settle();
  await settle();
  expect(data().clients).toHaveLength(1);
  const [visit, ...others] = data().appointments;
  expect(others).toEqual([]);
  expect(visit).toMatchObject({
    clientId: 'ana',
    date: iso(new Date(calledAt)),
    time: timeOf(new Date(calledAt)),
    service: 'Corte',
    value: 50,
    status: 'Realizado',
    payment: 'Pendente',
    durationMin: 40,
  });
  expect(visit).not.toHaveProperty('memberId');
  // The queue entry keeps the time of its call and points to the appointment made for it.
  expect(queue.items[0]).toMatchObject({ status: 'atendido', calledAt, appointmentId: visit?.id });
  expect(show.mock.calls).toEqual([['Ana atendido. Registrado na agenda, falta marcar o pagamento.']]);
  expect(screen.getByText('Ninguém na fila')).toBeTruthy();
});

test('who is not known becomes a client, also with the number of somebody in another city', async () => {
  const { data, press, settle } = await open(
    { id: 'a', name: 'Dona Bia', phone: '11999991001' },
    { id: 'b', name: 'Ana Lima' },
  );
  await press('Atender Dona Bia');
  await press('Atender Ana Lima');
  await settle();
  // Three clients: the saved one, another Ana Lima who is not merged with her, and Dona Bia, whose
  // number differs from the saved one only in its first two digits.
  expect(data().clients.map(({ name }) => name)).toEqual(['Ana Lima', 'Ana Lima', 'Dona Bia']);
  expect(data().clients[2]).toMatchObject({
    service: '',
    avgValue: 0,
    notes: 'Veio sem hora marcada (fila).',
  });
  // Here the value stays 0, so the message below asks for the value, where the first test with its
  // 50 asks only for the payment.
  expect(data().appointments).toMatchObject([
    { service: 'Corte', value: 0 },
    { service: 'Corte', value: 0 },
  ]);
  // Neither was called first, yet serving them fills in the time of a call.
  expect(queue.items.every(({ calledAt }) => calledAt)).toBe(true);
  // The last message belongs to the second person, so its action has to open that person's
  // appointment.
  const [message, { action }] = show.mock.calls.at(-1);
  expect(message).toBe('Ana atendido. Registrado na agenda, falta o valor.');
  action.onPress();
  expect(openVisit).toHaveBeenCalledWith(queue.items.find(({ id }) => id === 'b')?.appointmentId);
});

test('who waits although they have booked is told apart: served here, they would owe another visit', async () => {
  const { data, settle } = await open(
    { id: 'a', name: 'Ana L.', phone: '71999991001' },
    { id: 'b', name: 'Caio' },
  );
  // Being a known client isn't enough for the hint; the appointment saved next is what brings it.
  expect(screen.queryByText(/^Tem horário/)).toBeNull();
  await act(() => data().saveAppointment(visit({ clientId: 'ana', date: today(), time: '23:30' })));
  await settle();
  // Compared as a whole list, so a second hint, beside Caio, would fail the test.
  expect(screen.getAllByText(/^Tem horário/).map(({ textContent }) => textContent)).toEqual([
    'Tem horário hoje às 23:30',
  ]);
});

test('who is called gets a message, and who has left is gone', async () => {
  const { press } = await open(
    { id: 'a', name: 'Dona Bia', phone: '71999991002' },
    { id: 'b', name: 'Caio' },
  );
  await press('Chamar Dona Bia');
  // The text is encoded within the link and has to be decoded before it can be compared.
  expect(decodeURIComponent(jest.mocked(openInApp).mock.calls[0]![0])).toContain(
    'Oi Dona Bia! É a sua vez com Barbearia Zé. Pode vir.',
  );
  // The time of the call now stands beside the person.
  expect(screen.getByText(/^desde \d\d:\d\d$/)).toBeTruthy();
  await press('Caio saiu da fila');
  // Caio was second, so the number belongs to the text that has to vanish.
  expect(screen.queryByText('2. Caio')).toBeNull();
});
