import { useEffect, useEffectEvent, useRef } from 'react';

import { useNewsToast } from '@/lib/conta/bloqueio/useNewsToast';
import type { Appointment, Status } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';

import { fromDay } from '../onDay';
import { useShop } from '../useShop';

import { isFreeAgain, waitMatches } from './matches';
import { useWaitlist } from './stores';
import { useOfferSlot } from './useOfferSlot';

/** Tells at once when a time is given back that somebody waits for, here or by the client's own link. */
export function CancellationWatcher() {
  const { ready, appointments, nameOf } = useData();
  const { items } = useWaitlist();
  const shop = useShop();
  const show = useNewsToast('servicos');
  const offer = useOfferSlot();
  const seen = useRef<Map<string, Status>>(undefined);

  const tell = useEffectEvent((slot: Appointment) => {
    const [first] = waitMatches(items, slot);
    if (!first || !isFreeAgain(shop, slot)) return;
    const name = nameOf(first.clientId);
    show(`Horário liberado. ${name} está na lista de espera.`, {
      action: { label: 'Oferecer', onPress: () => offer(first, slot) },
    });
  });

  useEffect(() => {
    if (!ready) return;
    const ahead = fromDay(appointments, today());
    const before = seen.current;
    seen.current = new Map(ahead.map(({ id, status }) => [id, status]));
    for (const visit of ahead) {
      const was = before?.get(visit.id);
      // After the toast of the cancellation itself, which would take its place.
      if (visit.status === 'Cancelado' && was && was !== 'Cancelado') setTimeout(() => tell(visit));
    }
  }, [ready, appointments]);
  return null;
}
