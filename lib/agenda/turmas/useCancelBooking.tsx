import { useOperations } from '@/lib/data/records/DataProvider';
import { fmtLong } from '@/lib/format/dates';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useToast } from '@/lib/toast/useToast';

import { promotedText } from './bookings';
import type { ClassBooking, ClassGroup } from './records';
import { classBookings } from './stores';

/** After this long an answer has nothing to do with the tap any more, and a browser opens no window for it. */
const PATIENCE = 4_000;

/** Cancels a client's booking. The backend gives the place to the first who waits, who is then told. */
export function useCancelBooking(): (booking: ClassBooking, group: ClassGroup) => Promise<void> {
  const { current, update } = classBookings.use();
  const { sync } = useOperations();
  const { show } = useToast();
  const openWhatsApp = useWhatsApp();
  return async ({ id, groupId, date }, group) => {
    const waiting = new Set(
      current()
        .filter((other) => other.groupId === groupId && other.date === date && other.status === 'espera')
        .map((other) => other.id),
    );
    update(id, { status: 'cancelado', canceledAt: new Date().toISOString() });
    // Without network it is sent later. With it the second sync brings what the backend made of the free place.
    const late = new Promise((done) => setTimeout(done, PATIENCE));
    await Promise.race([
      sync()
        .then(sync)
        .catch(() => undefined),
      late,
    ]);
    const promoted = current().find((other) => waiting.has(other.id) && other.status === 'confirmado');
    if (!promoted) return show('Reserva cancelada.');
    show(`${promoted.name} saiu da espera e foi confirmado.`);
    openWhatsApp(promoted.phone, promotedText(promoted.name, group.name, fmtLong(date), group.time));
  };
}
