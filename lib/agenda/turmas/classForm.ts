/*
 * Holds what is typed for a new class as text and turns it into the content of a class, or into
 * the message for the first field that fails. A class made here starts without members or a wait,
 * and closed to online booking.
 */
import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { isValidTime } from '@/lib/format/dates';

import type { ClassGroup } from './records';

export const WEEKDAYS = ['Dom', 'Seg', 'Ter', 'Qua', 'Qui', 'Sex', 'Sáb'];

/** A new class as it is typed. */
export interface ClassForm {
  name: string;
  days: number[];
  time: string;
  capacity: string;
}

export const NEW_CLASS: ClassForm = { name: '', days: [], time: '18:00', capacity: '10' };

export function readClass(form: ClassForm): FormRead<ClassForm, Content<ClassGroup>> {
  const name = form.name.trim();
  const capacity = Number(form.capacity);
  if (name.length < 2) return { errors: { name: 'Dê um nome para a turma.' } };
  if (form.days.length === 0) return { errors: { days: 'Escolha ao menos um dia da semana.' } };
  if (!isValidTime(form.time)) return { errors: { time: 'Horário no formato 18:00.' } };
  // Written as a negation so that NaN fails too: "abc" gives NaN and an empty field 0, and neither
  // is at least 1.
  if (!(capacity >= 1)) return { errors: { capacity: 'Informe o número de vagas.' } };
  return {
    value: {
      name,
      days: [...form.days].sort((a, b) => a - b),
      time: form.time,
      capacity,
      members: [],
      wait: [],
      attendance: {},
      online: false,
    },
  };
}
