import { useState } from 'react';

import { useAccount } from '@/lib/data/account';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { addDays } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { openWhatsApp } from '@/lib/perfil/whatsapp';
import { useToast } from '@/lib/toast/useToast';

import { withLink } from './clientResponse';
import { queueKey, tomorrowQueue, type TomorrowQueueItem } from './tomorrowQueue';

/** The clients to remind of tomorrow's visits. Whom the professional has written to, this device remembers. */
export function useTomorrow() {
  const account = useAccount();
  const { appointments, clientById } = useAgenda();
  const { name: profissional, templates } = useProfile().profile;
  const { show } = useToast();
  const tomorrow = addDays(useToday(), 1);
  const key = queueKey(account?.userId, tomorrow);
  const [marked, setMarked] = useState<Record<string, string[]>>({});
  const sent = marked[key] ?? readMarks(account?.keys.get(key));

  const mark = ({ appt: { id } }: TomorrowQueueItem, isSent: boolean) => {
    const others = sent.filter((other) => other !== id);
    const marks = isSent ? [...others, id] : others;
    setMarked({ [key]: marks });
    // Marks that are not kept only cost a second look at the list.
    void account?.keys.set(key, JSON.stringify(marks)).catch(() => undefined);
  };
  const textFor = ({ appt, client }: TomorrowQueueItem) =>
    fillTemplate(withLink(templates.lembrete, 'Confirme ou remarque aqui'), client, appt, { profissional });

  return {
    tomorrow,
    queue: tomorrowQueue(appointments, clientById, tomorrow, sent),
    textFor,
    mark,
    send: (item: TomorrowQueueItem) =>
      openWhatsApp(item.client.phone, textFor(item)).then(
        () => mark(item, true),
        () => show('Não foi possível abrir o WhatsApp.'),
      ),
  };
}

export type Tomorrow = ReturnType<typeof useTomorrow>;

function readMarks(stored?: string | null): string[] {
  try {
    const marks: unknown = JSON.parse(stored ?? '');
    return Array.isArray(marks) ? marks.filter((id) => typeof id === 'string') : [];
  } catch {
    return [];
  }
}
