import type { Appointment } from '@/lib/data/records';
import type { NewClient } from '@/lib/data/records/operations';
import { stableUuid } from '@/lib/data/stableUuid';
import { iso, timeOf } from '@/lib/format/dates';
import { phoneKey } from '@/lib/format/e164';
import type { Service } from '@/lib/perfil/records';
import { underAllNames } from '@/lib/perfil/serviceKey';

import type { WalkIn } from './records';

// What becomes of a walk-in who is served. The ids are made of theirs: served twice, or on two phones, they are still one
// client with one visit.

export const clientOfWalkIn = ({ id, name, phone, service }: WalkIn, offer?: Service): NewClient => ({
  // Who gave a number is known by it, wherever else they were typed.
  ...(!phoneKey(phone) && { id: stableUuid(`cliente|${id}`) }),
  name,
  phone,
  service: service ?? '',
  avgValue: offer?.price ?? 0,
  frequencyDays: offer?.frequencyDays ?? 30,
  notes: 'Veio sem hora marcada (fila).',
  source: 'app',
});

/**
 * It began when they were called; `now` is for those who never were. Without a `memberId` nobody in particular serves
 * them.
 */
export const visitOfWalkIn = (
  { id, service, durationMin, calledAt }: WalkIn,
  clientId: string,
  services: readonly Service[],
  now: Date,
  by: Pick<Appointment, 'memberId'>,
): Omit<Appointment, 'createdAt' | 'updatedAt'> => ({
  id: stableUuid(`atendimento|${id}`),
  clientId,
  date: iso(new Date(calledAt ?? now)),
  time: timeOf(new Date(calledAt ?? now)),
  service: service || services[0]?.name || 'Atendimento',
  value: offerOf(service, services)?.price ?? 0,
  status: 'Realizado',
  payment: 'Pendente',
  durationMin,
  ...by,
});

export const offerOf = (name: string | null, services: readonly Service[]): Service | undefined =>
  underAllNames(services).find((service) => service.name === name);
