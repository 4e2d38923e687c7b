/*
 * Lists the plain facts of a visit: client, time, service and the state of its notices. The first
 * two rows also lead on, to the client's page and to rescheduling, when there is a client and the
 * visit isn't done.
 */
import { router } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { NOTICES_OFF, useNoticesOff } from '@/lib/agenda/avisos/permission';
import { ON_PHONE } from '@/lib/agenda/noticeHours';
import { noticeText } from '@/lib/agenda/noticeText';
import { notificationsSupported } from '@/lib/agenda/notifications';
import type { Appointment, Client } from '@/lib/data/records';
import { fmtBR, fmtLong } from '@/lib/format/dates';

import { useActions } from '../ActionsProvider';

type Props = { a: Appointment; cl?: Client };

export function VisitDetails({ a, cl }: Props) {
  const isOff = useNoticesOff();
  const { reschedule } = useActions();
  // Without a client there is no handler, and the row reads 'Cliente removido'.
  const openClient = cl && (() => router.push({ pathname: '/cliente/[id]', params: { id: cl.id } }));
  // The button for it stands at the very end of the page.
  const move = a.status === 'Realizado' ? undefined : () => reschedule(a);
  // The last row has two separate choices: the title depends on whether this platform supports
  // notifications, the subtitle on whether notices are off. noticeText gets the time of this
  // render, so its answer can change from one render to the next.
  return (
    <Panel title="Detalhes">
      <ListItem
        icon="clientes"
        title={cl?.name ?? 'Cliente removido'}
        subtitle={cl?.phone}
        onPress={openClient}
      />
      <ListItem
        icon="agenda"
        title={`${fmtBR(a.date)} às ${a.time}`}
        subtitle={fmtLong(a.date)}
        onPress={move}
      />
      <ListItem icon="servicos" title={a.service} subtitle="Serviço" />
      <ListItem
        icon="notificacoes"
        title={`Avisos ${notificationsSupported ? 'no seu celular' : ON_PHONE}`}
        subtitle={isOff ? NOTICES_OFF : noticeText(a, new Date().getTime())}
        wrap
      />
    </Panel>
  );
}
