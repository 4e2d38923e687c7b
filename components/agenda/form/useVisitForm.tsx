import { useState } from 'react';

import { MOST_VISITS, repeatDays, visitCount } from '@/lib/agenda/repeats';
import { useRotation } from '@/lib/agenda/useRotation';
import { formOf, newForm, readVisitForm, type VisitFields, type VisitForm } from '@/lib/agenda/visitForm';
import { changesOf } from '@/lib/data/changesOf';
import { uid } from '@/lib/data/ids';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** What the address of the form may say. All but `id`, the visit to edit, is for a new one. */
export interface Prefill {
  id?: string;
  clientId?: string;
  date?: string;
  time?: string;
  memberId?: string;
}

/** The form of a visit, from its start to the records that it leaves. */
export function useVisitForm({ id, clientId = '', date = today(), time, memberId }: Prefill) {
  const { appointments, clientById, saveAppointment, updateAppointment } = useData();
  const { services } = useProfile().profile;
  const { on, next } = useRotation();
  const [edited] = useState(() => appointments.find((visit) => visit.id === id));
  const [form, setForm] = useState<VisitForm>(() => {
    if (edited) return formOf(edited);
    const turn = on && date === today() ? (next?.id ?? null) : null;
    return newForm({ client: clientById(clientId), date, time, memberId: memberId ?? turn });
  });
  // Given once, so that saving again after a failure books no visit twice.
  const [ids] = useState(() => Array.from({ length: MOST_VISITS }, uid));
  const [error, setError] = useState('');
  const [saving, setSaving] = useState(false);

  const book = async (visit: VisitFields): Promise<Appointment> => {
    const [first, ...later] = repeatDays(visit.date, form.repeat, visitCount(form.count));
    const booked = await saveAppointment({ ...visit, id: ids[0], date: first ?? visit.date });
    for (const [index, date] of later.entries()) {
      const status = { status: 'Agendado', payment: 'Pendente' } as const;
      await saveAppointment({ ...visit, ...status, id: ids[index + 1], date });
    }
    return booked;
  };

  /** Gives the visit once it is kept; null while something is missing or wrong. */
  const save = async (): Promise<Appointment | null> => {
    const read = readVisitForm(form, clientById(form.clientId), services, edited);
    setError(read.error ?? '');
    if (read.error !== null) return null;
    setSaving(true);
    try {
      // It may have been deleted on another device meanwhile.
      const isStored = appointments.some((visit) => visit.id === edited?.id);
      if (!edited || !isStored) return await book(read.visit);
      await updateAppointment(edited.id, changesOf(read.visit, edited));
      return { ...edited, ...read.visit };
    } catch {
      // The person has been told, and what was typed is still here.
      setSaving(false);
      return null;
    }
  };

  return { form, setForm, edited, error, saving, save };
}
