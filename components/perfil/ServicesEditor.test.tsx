/*
 * Covers the two ways a service form is saved, and what a new name carries along. The first test
 * calls the `keep` handle as a parent screen would, with no form, an empty one and a filled one.
 * The second renames a service through the form and then looks at the team, the clients and the
 * appointments.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { createRef, useEffect } from 'react';

import { minutesTyped } from '@/lib/agenda/atendimento/visitForm';
import { visit } from '@/lib/agenda/testing/visit';
import { openApp } from '@/lib/data/testing/openApp';
import { openScreen } from '@/lib/data/testing/openScreen';
import { memoryFile } from '@/lib/data/testing/sql';
import { team } from '@/lib/loja/stores';
import { member } from '@/lib/loja/testing/records';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import type { Service } from '@/lib/perfil/records';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { ServicesEditor } from './ServicesEditor';

test('a screen that is left keeps the service being typed, and no empty one', async () => {
  const keep = createRef<() => void>();
  let kept: Service[] = [];
  // Drawn beside the editor only to bring the profile's services out to the test at each render.
  function Kept() {
    kept = useProfile().profile.services;
    return null;
  }
  const { settle } = await act(async () =>
    openApp(
      await memoryFile(),
      <ThemeProvider>
        <ProfileProvider>
          <ServicesEditor keep={keep} />
          <Kept />
        </ProfileProvider>
      </ThemeProvider>,
    ),
  );
  await settle();
  // The ref is empty until a form is mounted, so the first call does nothing.
  const leave = () => act(async () => keep.current?.());

  await leave();
  await act(async () => void fireEvent.click(screen.getByText('Adicionar serviço')));
  // Now a form is open, but with nothing typed it does not read as a service, so the list must
  // stay empty.
  await leave();
  expect(kept).toEqual([]);
  fireEvent.change(screen.getByLabelText('Nome do serviço'), { target: { value: 'Ensaio' } });
  fireEvent.change(screen.getByLabelText('Preço padrão (R$)'), { target: { value: '350' } });
  await leave();
  expect(kept).toMatchObject([{ name: 'Ensaio', price: 350 }]);
});

test("what is still to come follows a service's new name, which changes nobody's commission", async () => {
  // Filled by an effect in Team, as the hook can only be called while a component renders.
  let members: ReturnType<typeof team.use>;
  function Team() {
    const documents = team.use();
    useEffect(() => void (members = documents), [documents]);
    return null;
  }
  const shown = (
    <>
      <Team />
      <ServicesEditor />
    </>
  );
  const { data, press } = await openScreen(shown);
  await act(async () => {
    data().saveService({ name: 'Corte', price: 50, frequencyDays: 30, durationMin: 45 });
    members.save(member({ servicePct: { Corte: 30 } }));
    await data().saveClient({ id: 'ana', name: 'Ana', phone: '', service: 'Corte' });
    // Three cases for the new name: a visit already done, a booked one that joins the service to
    // another, and a service whose name merely starts with the same word.
    await data().saveAppointments([
      visit({ id: 'done', date: '2027-03-05', status: 'Realizado', service: 'Corte' }),
      visit({ id: 'booked', date: '2027-03-06', service: 'Corte + Barba' }),
      visit({ id: 'other', date: '2027-03-07', service: 'Corte a seco' }),
    ]);
  });
  fireEvent.click(screen.getByText('Corte'));
  fireEvent.change(screen.getByLabelText('Nome do serviço'), { target: { value: 'Corte feminino' } });
  await press('Salvar serviço');
  // The old entry stays beside the new one, both at 30, so visits under either name earn the same
  // commission.
  expect(members!.current()).toMatchObject([{ servicePct: { Corte: 30, 'Corte feminino': 30 } }]);
  expect(data().clients).toMatchObject([{ service: 'Corte feminino' }]);
  const booked = data().appointments.map(({ service }) => service);
  // Only the booked visit changes, and only in its 'Corte' part. The one already done keeps the
  // name it was done under, and 'Corte a seco' is a different service.
  expect(booked).toEqual(['Corte', 'Corte feminino + Barba', 'Corte a seco']);
  // By its old name it is still found.
  expect(minutesTyped('Corte', data().profile.services)).toBe(45);
});
