import { useState } from 'react';

import { MOST_VISITS, repeatDays, visitCount } from '@/lib/agenda/atendimento/repeats';
import { useVisit } from '@/lib/agenda/atendimento/useVisit';
import {
  formOf,
  minutesTyped,
  newForm,
  readVisitForm,
  withDay,
  type VisitFields,
} from '@/lib/agenda/atendimento/visitForm';
import { conflictsWith } from '@/lib/agenda/horarios/conflicts';
import { useRotation } from '@/lib/agenda/useRotation';
import { useTeam } from '@/lib/agenda/useTeam';
import { changesOf } from '@/lib/data/changesOf';
import { uid } from '@/lib/data/ids';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useForm } from '@/lib/form/useForm';
import { today, type Day } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { OWNER } from '@/lib/publico/agenda';

/** What the address of the form may say. All but `id`, the visit to edit, is for a new one. */
export interface Prefill {
  id?: string;
  clientId?: string;
  date?: string;
  time?: string;
  /** `OWNER` for the professional; without one, whoever's turn it is. */
  memberId?: string;
  /** What was agreed already, in place of what the client usually has. */
  service?: string;
  value?: string;
}

/** The form of a visit, from its start to the records that it leaves. */
export function useVisitForm({ id, clientId = '', date = today(), time, memberId, ...agreed }: Prefill) {
  const { appointments, clientById, saveAppointment, saveAppointments, updateAppointment } = useData();
  const { services } = useProfile().profile;
  const { on, next } = useRotation();
  const stored = useVisit(id);
  const [opened] = useState(stored);
  // Deleted on another device meanwhile, it is made again as it was.
  const edited = stored ?? opened;
  const [blank] = useState(() => {
    const turn = on && date === today() ? (next?.id ?? null) : null;
    const chosen = memberId === OWNER ? null : (memberId ?? turn);
    return newForm({ client: clientById(clientId), date, time, memberId: chosen, ...agreed });
  });
  // Given once, so that saving again after a failure books no visit twice.
  const [ids] = useState(() => Array.from({ length: MOST_VISITS }, uid));
  const form = useForm(edited ? formOf(edited) : blank, (typed) =>
    readVisitForm(typed, clientById(typed.clientId), services, edited),
  );
  const { repeat, count } = form.form;
  const durationMin = minutesTyped(form.form.service, services, edited);
  const placed = { ...form.form, durationMin, id: edited?.id ?? ids[0]! };
  const conflicts = conflictsWith(appointments, placed, useTeam());

  const book = async (visit: VisitFields): Promise<Appointment> => {
    const days = repeatDays(visit.date, repeat, visitCount(count));
    const later = { status: 'Agendado', payment: 'Pendente' } as const;
    const [first] = await saveAppointments(
      days.map((date, index) => ({ ...visit, ...(index > 0 && later), id: ids[index], date })),
    );
    return first as Appointment;
  };

  /** Gives the visit; of a series, the first one. */
  const store = async (visit: VisitFields): Promise<Appointment> => {
    if (!edited) return book(visit);
    if (!stored) return saveAppointment({ ...edited, ...visit });
    await updateAppointment(edited.id, changesOf(visit, edited));
    return { ...edited, ...visit };
  };

  const chooseDay = (date: Day) => form.type((typed) => withDay(typed, date, edited));
  return { ...form, edited, store, chooseDay, conflicts };
}

export type VisitFormState = ReturnType<typeof useVisitForm>;
