import { relDay, timeOf } from '@/lib/format/dates';

import { activeQueue } from '../fila/queue';
import type { WalkIn } from '../fila/records';
import type { ClassBooking, ClassGroup } from '../turmas/records';

import type { ClientNews } from './clientNews';

/** Places in classes that were taken or given back by the link. */
export function bookingNews(bookings: readonly ClassBooking[], groups: readonly ClassGroup[]): ClientNews[] {
  const classes = new Map(groups.map((group) => [group.id, group]));
  return bookings.flatMap((booking): ClientNews[] => {
    const { id, groupId, name, date, status, createdAt, updatedAt } = booking;
    const group = classes.get(groupId);
    if (!group) return [];
    const about = `${group.name} · ${relDay(date)} ${group.time}`;
    const news = { clientId: null, name, about, href: '/turmas' } as const;
    if (status === 'cancelado') {
      const at = Date.parse(booking.canceledAt ?? '') || 0;
      // Only the client's own way leaves the time of the last edit behind.
      if (at <= updatedAt) return [];
      return [{ ...news, id: `${id} cancelado`, at, icon: 'cancelado', did: 'cancelou a reserva' }];
    }
    const did = status === 'espera' ? 'espera uma vaga' : 'reservou uma vaga';
    return [{ ...news, id, at: createdAt, icon: 'agenda', did }];
  });
}

/** Who has joined the queue by the link, and still waits. */
export const queueNews = (walkIns: readonly WalkIn[], now: number): ClientNews[] =>
  activeQueue(walkIns, now)
    .filter(({ source, status }) => source === 'link' && status === 'fila')
    .map(({ id, name, service, joinedAt }) => ({
      id,
      at: joinedAt,
      icon: 'clientes',
      clientId: null,
      name,
      did: 'entrou na fila',
      about: [timeOf(new Date(joinedAt)), service].filter(Boolean).join(' · '),
      href: '/recepcao',
    }));
