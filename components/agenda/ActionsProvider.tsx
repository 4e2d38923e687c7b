/*
 * Gives the tree below it one set of actions on visits and clients, and hosts the sheets that some
 * of them open. An action either goes to another route or fills one of four states; each state
 * opens its sheet beside the children, and closing the sheet sets it back to null.
 */
import { router } from 'expo-router';
import { createContext, useContext, useMemo, useState, type PropsWithChildren } from 'react';

import { ClientForm } from '@/components/clientes/ClientForm';
import { confirm } from '@/components/ui';
import type { Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { celebrate } from '@/lib/toast/celebrate';

import type { Actions, OnClient } from './actions';
import { CompletionSheet } from './CompletionSheet';
import { ReturnMessage } from './ReturnMessage';
import { VisitMessage, type AboutVisit } from './VisitMessage';

const ActionsContext = createContext<Actions | null>(null);

/**
 * Outside the provider this throws at once, so callers never have to deal with null.
 */
export function useActions(): Actions {
  const actions = useContext(ActionsContext);
  if (!actions) throw new Error('useActions needs an ActionsProvider above it');
  return actions;
}

export function ActionsProvider({ children }: PropsWithChildren) {
  const { setStatus, sync } = useOperations();
  const [invited, setInvited] = useState<Client | null>(null);
  const [message, setMessage] = useState<AboutVisit | null>(null);
  // The callback sits in an object because a state setter given a bare function would call it as
  // an updater instead of storing it.
  const [onClient, setOnClient] = useState<{ onSaved: OnClient } | null>(null);
  const [doneId, setDoneId] = useState<string | null>(null);

  // They read no records: else each change would draw everything again on which something can be done.
  const actions = useMemo<Actions>(
    () => ({
      confirm: (title, message, action) =>
        void confirm({ title, message, confirmLabel: 'Confirmar', danger: true }).then(
          (yes) => yes && action(),
        ),
      // With a callback the form opens over the current screen and reports the client there;
      // without one it is a route of its own.
      newClient: (onSaved) => (onSaved ? setOnClient({ onSaved }) : router.push('/cliente/novo')),
      editClient: ({ id }) => router.push({ pathname: '/cliente/novo', params: { id } }),
      newAppointment: (params = {}) => router.push({ pathname: '/agendamento/novo', params }),
      editAppointment: (id) => router.push({ pathname: '/agendamento/novo', params: { id } }),
      remind: ({ id }) => setMessage({ id, kind: 'lembrete' }),
      charge: ({ id }, stage) => setMessage({ id, kind: 'cobranca', stage }),
      confirmMsg(visit) {
        // A failed sync is dropped here, as the message is open by then.
        setMessage({ id: visit.id, kind: 'confirmacao' });
        // A visit just booked gets its link from the backend, and the text is about to be sent.
        if (!visit.confirmToken) sync().catch(() => undefined);
      },
      messageReturn: setInvited,
      async complete({ id }) {
        // The sheet doesn't wait: on a phone with years of records the save takes a second.
        setDoneId(id);
        try {
          await setStatus(id, 'Realizado');
        } catch (error) {
          // Closes the sheet only if it still shows this visit. If A fails after B was completed,
          // the state holds B and stays. The error goes on to the caller, and the celebration
          // below is skipped.
          setDoneId((open) => (open === id ? null : open));
          throw error;
        }
        celebrate();
      },
      reschedule: ({ id }) => router.push({ pathname: '/remarcar/[id]', params: { id } }),
      more: ({ id }) => router.push({ pathname: '/agendamento/[id]', params: { id } }),
    }),
    [setStatus, sync],
  );

  return (
    <ActionsContext value={actions}>
      {children}
      <CompletionSheet visitId={doneId} actions={actions} onClose={() => setDoneId(null)} />
      <ClientForm visible={onClient !== null} onSaved={onClient?.onSaved} onClose={() => setOnClient(null)} />
      <ReturnMessage client={invited} onClose={() => setInvited(null)} />
      <VisitMessage about={message} onClose={() => setMessage(null)} />
    </ActionsContext>
  );
}
