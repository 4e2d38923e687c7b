import { useState } from 'react';

import { tookPlace } from '@/lib/agenda/atendimento/tookPlace';
import { useVisit } from '@/lib/agenda/atendimento/useVisit';
import {
  daysOf,
  formOf,
  minutesTyped,
  newForm,
  readVisitForm,
  withMoment,
  type VisitFields,
  type VisitForm,
} from '@/lib/agenda/atendimento/visitForm';
import { conflictsWith } from '@/lib/agenda/horarios/conflicts';
import { startOn } from '@/lib/agenda/horarios/startOn';
import { useRotation } from '@/lib/agenda/useRotation';
import { useShop } from '@/lib/agenda/useShop';
import { changesOf } from '@/lib/data/changesOf';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { stableUuid } from '@/lib/data/stableUuid';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { today } from '@/lib/format/dates';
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
  const { clientById, saveAppointment, saveAppointments, updateAppointment } = useData();
  const { services } = useProfile().profile;
  const { on, taker } = useRotation();
  const stored = useVisit(id);
  const [timed, setTimed] = useState(time !== undefined);
  const [blank] = useState(() => {
    const turn = on && date === today() ? taker : null;
    const chosen = memberId === OWNER ? null : (memberId ?? turn);
    return newForm({ client: clientById(clientId), date, time, memberId: chosen, ...agreed });
  });
  const state = useRecordForm(stored, formOf, blank, (typed, visit) =>
    readVisitForm(typed, clientById(typed.clientId), services, visit),
  );
  const { form, edited } = state;
  const durationMin = minutesTyped(form.service, services, edited);
  // The ids follow from the first one, so that saving again after a failure books no visit twice.
  const series = daysOf(form).map((date, place) => ({
    id: place === 0 ? state.id : stableUuid(`${state.id}|${place}`),
    date,
  }));
  const shop = useShop();
  const conflicts = series.flatMap((day) => conflictsWith(shop, { ...form, durationMin, ...day }));

  const book = async (visit: VisitFields): Promise<Appointment> => {
    const later = { status: 'Agendado', payment: 'Pendente' } as const;
    // One that is written down afterwards.
    const done = visit.payment === 'Pago' && tookPlace(visit);
    const [first] = await saveAppointments(
      series.map((day, place) => ({ ...visit, ...(place > 0 ? later : done), ...day })),
    );
    return first as Appointment;
  };

  /** Gives the visit; of a series, the first one. */
  const store = async (visit: VisitFields): Promise<Appointment> => {
    if (!edited) return book(visit);
    if (!stored) return saveAppointment({ ...edited, ...visit });
    const change = await updateAppointment(edited.id, changesOf(visit, edited));
    return change?.appointment ?? stored;
  };

  const choose = (moment: Partial<Pick<VisitForm, 'date' | 'time'>>) => {
    if (moment.time !== undefined) setTimed(true);
    // Until one is chosen, the hour of a new visit follows its day.
    const follows = !edited && !timed && moment.date !== undefined && { time: startOn(moment.date) };
    state.type((typed) => withMoment(typed, { ...follows, ...moment }, edited));
  };
  return { ...state, store, choose, conflicts, days: series.map(({ date }) => date) };
}

export type VisitFormState = ReturnType<typeof useVisitForm>;
