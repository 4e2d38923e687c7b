/*
 * Drives the actions through the sheets they open, over an account whose SQL file lives in memory.
 * `open` mounts the providers, saves one client with one finished, unpaid visit, and returns a way
 * to read the current state and a way to press a button. The tests call an action, check the text
 * or buttons on screen, press on, and then read the records to see what was kept.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { addDays, fmtLong, today } from '@/lib/format/dates';
import { team } from '@/lib/loja/stores';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { ActionsProvider, useActions } from './ActionsProvider';

/**
 * The safe area provider holds back its children until it knows its insets, and nothing measures
 * them in a test, so they are given up front.
 */
const WHOLE_SCREEN = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

async function open() {
  const account = await openAccount('ana', await memoryFile());
  // The query is awaited inside `act`, so updates that arrive while it runs are applied before the
  // test goes on.
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  // One hook merges team, records, profile and actions, so a test reads and acts through a single
  // object. Where two of them share a name, the later spread wins.
  const { result } = renderHook(
    () => ({ team: team.use(), ...useData(), ...useProfile(), ...useActions() }),
    {
      wrapper: ({ children }: PropsWithChildren) => (
        <SafeAreaProvider initialMetrics={WHOLE_SCREEN}>
          <ThemeProvider>
            <AccountContext value={account}>
              <ProfileProvider>
                <DataProvider>
                  <Stores>
                    <ActionsProvider>{children}</ActionsProvider>
                  </Stores>
                </DataProvider>
              </ProfileProvider>
            </AccountContext>
          </ThemeProvider>
        </SafeAreaProvider>
      ),
    },
  );
  await settle();
  await act(async () => {
    const { id } = await result.current.saveClient({ name: 'Bia Reis', phone: '(71) 99999-1234' });
    // The distance of 40 days matters: the first test expects "Já faz 40 dias" in the invitation.
    const visit = { clientId: id, date: addDays(today(), -40), time: '10:00', service: 'Corte', value: 50 };
    await result.current.saveAppointment({ ...visit, status: 'Realizado', payment: 'Pendente' });
  });
  // A string as `name` has to match the whole accessible name of the button. The wait follows
  // because a press may start a save that ends later.
  const press = async (name: string) => {
    fireEvent.click(screen.getByRole('button', { name }));
    await settle();
  };
  // `app` is a function because `result.current` is replaced on each render; an object taken once
  // would keep showing the old records.
  return { app: () => result.current, press };
}

test('an invitation to come back counts once it was sent', async () => {
  // Replaces the browser's `window.open`, so pressing the button opens nothing and the call can be
  // checked.
  const whatsApp = jest.spyOn(window, 'open').mockReturnValue(null);
  const { app, press } = await open();
  const client = () => app().clients[0]!;

  act(() => app().messageReturn(client()));
  screen.getByDisplayValue(/^Oi Bia, tudo bem\? Já faz 40 dias do seu último Corte\./);
  // Cancelling comes first, to show that opening the sheet alone leaves no entry in `returnLog`.
  await press('Cancelar');
  expect(client().returnLog).toBeUndefined();

  act(() => app().messageReturn(client()));
  await press('Abrir WhatsApp');
  expect(whatsApp).toHaveBeenCalled();
  expect(client().returnLog).toMatchObject([{ kind: 'msg', service: 'Corte' }]);
});

test.each([0, 1])('whoever was here %i days ago is thanked: the first time with the welcome', async (ago) => {
  jest.spyOn(window, 'open').mockReturnValue(null);
  const { app, press } = await open();
  const [visit] = app().appointments;
  // Takes the whole way a user would: complete the visit, go from its sheet to the message,
  // compare the text, send it.
  const thank = async (text: RegExp) => {
    await act(() => app().complete(visit!));
    await press('Mensagem para o cliente');
    screen.getByDisplayValue(text);
    await press('Abrir WhatsApp');
  };
  await act(async () => {
    app().update(({ templates }) => ({ templates: { ...templates, boasvindas: 'Bem-vinda, {nome}!' } }));
    // `visit` was read before this change and still holds the old date. That does no harm to
    // `complete`, which uses the id alone, and the copy saved further down relies on it.
    await app().updateAppointment(visit!.id, { date: addDays(today(), -ago) });
  });
  await thank(/^Bem-vinda, Bia!$/);
  expect(app().clients[0]).toMatchObject({ inviteLog: [{ kind: 'boasvindas' }] });

  // The copy keeps the date of 40 days ago and the status "Realizado", so the client now has an
  // earlier finished visit and the usual thanks replace the welcome.
  await act(async () => void (await app().saveAppointment({ ...visit!, id: 'before' })));
  await thank(/^Oi Bia, obrigado pela visita! Foi um prazer atender você no Corte\.$/);
  // Still one entry after two messages: the welcome is logged, the usual thanks are not, and
  // neither counts as an invitation to return.
  expect(app().clients[0]?.inviteLog).toHaveLength(1);
  expect(app().clients[0]?.returnLog).toBeUndefined();
});

test('the link of a new visit joins the text that is being written', async () => {
  const { app } = await open();
  const visit = app().appointments[0]!;
  act(() => app().remind(visit));
  const field = screen.getByLabelText<HTMLTextAreaElement>('Mensagem (pode editar)');
  fireEvent.change(field, { target: { value: 'Até já!' } });
  // The token arrives while the text is already changed by hand. What was typed has to stay, with
  // the link on a line of its own below it.
  await act(() => app().updateAppointment(visit.id, { confirmToken: 'abc' }));
  expect(field.value).toMatch(/^Até já!\nConfirme ou remarque aqui: \S+\/c\/abc$/);
});

test('a charge has the Pix code only where the professional has one', async () => {
  const { app } = await open();
  act(() => app().charge(app().appointments[0]!));
  screen.getByRole('heading', { name: 'Lembrete de cobrança' });
  const text = screen.getByLabelText<HTMLTextAreaElement>('Mensagem (pode editar)').value;
  expect(text).toMatch(/pagamento de R\$ 50,00 referente a Corte/);
  expect(text).not.toMatch(/pix/i);

  // The second charge is made with the first message still open, so the sheet has to take over the
  // new stage and its text.
  act(() => app().charge(app().appointments[0]!, 'ultimo'));
  screen.getByRole('heading', { name: 'Cobrança · Último aviso' });
  screen.getByDisplayValue(/^Olá Bia! O pagamento de R\$ 50,00 .+ continua em aberto\./);
});

test('above the times for the next visit stands the one that is booked already', async () => {
  const { app } = await open();
  const [done] = app().appointments;
  const date = addDays(today(), 20);
  const booked = { ...done!, status: 'Agendado' } as const;
  await act(async () => {
    // The visit 40 days ahead is saved before the one 20 days ahead, so taking whichever was saved
    // first would show the wrong date.
    await app().saveAppointment({ ...booked, id: 'later', date: addDays(date, 20) });
    await app().saveAppointment({ ...booked, id: 'next', date, time: '09:00' });
    await app().complete(done!);
  });
  screen.getByText(`Já marcado: ${fmtLong(date)} às 09:00`);
});

test('the next visit needs the time of the person who attends it, not of the whole team', async () => {
  const { app } = await open();
  const caio = { id: 'caio', name: 'Caio', active: true, online: false };
  act(() => void app().team.save({ ...caio, pctService: 0, pctProduct: 0, servicePct: {}, payouts: {} }));
  const visit = {
    ...app().appointments[0]!,
    clientId: 'another',
    time: '08:00',
    durationMin: 720,
    memberId: 'caio',
  };
  await act(async () => {
    // Caio is taken from 08:00 for 720 minutes, thus until 20:00, on 60 days from today on. The
    // seeded visit names no member, so three times must still be on offer.
    for (let days = 0; days < 60; days++) {
      await app().saveAppointment({ ...visit, id: `${days}`, date: addDays(today(), days) });
    }
  });
  await act(() => app().complete(app().appointments[0]!));
  expect(screen.getAllByRole('button', { name: /^Marcar / })).toHaveLength(3);
});
