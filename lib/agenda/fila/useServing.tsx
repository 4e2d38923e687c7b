import { useRef, useState } from 'react';

import { clientWith } from '@/lib/clientes/clientWith';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useRecords } from '@/lib/data/useRecords';
import { today } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useToast } from '@/lib/toast/useToast';

import { coveredVisit } from '../atendimento/included';
import { isActive } from '../isActive';
import { onDay } from '../onDay';
import { useRotation } from '../useRotation';

import type { WalkIn } from './records';
import { clientOfWalkIn, offerOf, visitOfWalkIn } from './served';
import { useQueue } from './stores';

/** What the reception does with those who wait. `openVisit` leads to the form of a visit. */
export function useServing(openVisit: (id: string) => void) {
  const { ready, clients, appointments, saveClient, saveAppointment } = useData();
  const { name: business, services } = useProfile().profile;
  const { current, update } = useQueue();
  const rotation = useRotation();
  const { show } = useToast();
  const openWhatsApp = useWhatsApp();
  /** Who serves next, when it is not the one whose turn it is. The owner's id is null. */
  const [picked, pick] = useState<{ id: string | null } | null>(null);
  const memberId = picked ? picked.id : rotation.taker;
  const { now } = useRecords();
  const underWay = useRef(new Set<string>());

  const serve = async ({ id }: WalkIn) => {
    const walkIn = current().find((one) => one.id === id);
    if (!walkIn || walkIn.status === 'atendido' || underWay.current.has(id)) return;
    underWay.current.add(id);
    try {
      const at = new Date();
      const client =
        clientWith(clients, walkIn.phone, walkIn.name) ??
        (await saveClient(clientOfWalkIn(walkIn, offerOf(walkIn.service, services))));
      const by = rotation.on ? { memberId } : {};
      const visit = await saveAppointment(visitOfWalkIn(walkIn, client.id, services, at, by));
      pick(null);
      update(id, {
        status: 'atendido',
        calledAt: walkIn.calledAt ?? at.getTime(),
        doneAt: at.getTime(),
        appointmentId: visit.id,
      });
      const served = `${firstName(walkIn.name)} atendido. Registrado na agenda`;
      // Without a price nothing asks for the money later.
      if (visit.value > 0) show(`${served}, falta marcar o pagamento.`);
      else if (coveredVisit(visit, { ...now(), today: today() })) show(`${served}.`);
      else
        show(`${served}, falta o valor.`, {
          action: { label: 'Pôr valor', onPress: () => openVisit(visit.id) },
        });
    } catch {
      // Told already: they stay in the queue.
    } finally {
      underWay.current.delete(id);
    }
  };

  return {
    rotation,
    memberId,
    pick: (id: string | null) => pick({ id }),
    /** Known clients are looked for among all of them. */
    ready,
    /** The visit that they have booked for today anyway: "Atender" makes another one. */
    bookedBy({ name, phone }: WalkIn): Appointment | undefined {
      const client = clientWith(clients, phone, name);
      const isTheirs = (visit: Appointment) => visit.clientId === client?.id && isActive(visit);
      return client && onDay(appointments, today()).find(isTheirs);
    },
    serve,
    call({ id, name, phone }: WalkIn) {
      update(id, { status: 'chamado', calledAt: Date.now() });
      const place = business && ` com ${business}`;
      if (phone) openWhatsApp(phone, `Oi ${firstName(name)}! É a sua vez${place}. Pode vir.`);
    },
    leave: ({ id }: WalkIn) => void update(id, { status: 'saiu', doneAt: Date.now() }),
  };
}

export type Serving = ReturnType<typeof useServing>;
