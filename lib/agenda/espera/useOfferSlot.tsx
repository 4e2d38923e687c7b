import type { Appointment } from '@/lib/data/records';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';

import type { WaitlistEntry } from './records';
import { useWaitlist } from './stores';

/** Offers a time that is free again to somebody who waits. They stay on the list until it is settled. */
export function useOfferSlot(): (entry: WaitlistEntry, slot: Appointment) => void {
  const { clientById } = useAgenda();
  const { profile } = useProfile();
  const { update } = useWaitlist();
  const openWhatsApp = useWhatsApp();
  return (entry, slot) => {
    const client = clientById(entry.clientId);
    if (!client) return;
    update(entry.id, { offeredAt: Date.now() });
    // The links of the cancelled visit are for the client who had it.
    const offered = {
      ...slot,
      service: entry.service || slot.service,
      confirmToken: undefined,
      videoUrl: null,
    };
    const text = fillTemplate(profile.templates.vaga, client, offered, profile);
    openWhatsApp(client.phone, text);
  };
}
