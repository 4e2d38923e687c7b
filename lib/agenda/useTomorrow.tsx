/*
 * Builds the list of clients to remind of tomorrow's visits and sends each reminder through
 * WhatsApp. Marks live in state and in the account's key store, under a key made from user and
 * day; the queue is computed from them on each render.
 */
import { useState } from 'react';

import { useAccount } from '@/lib/data/account';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { addDays } from '@/lib/format/dates';
import { listOf, readJson } from '@/lib/format/json';
import { useToday } from '@/lib/format/useNow';
import { successMoment } from '@/lib/home/reviewPrompt';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { openWhatsApp } from '@/lib/perfil/whatsapp';
import { useToast } from '@/lib/toast/useToast';

import { withLink } from './atendimento/clientResponse';
import { queueKey, tomorrowQueue, type TomorrowQueueItem } from './tomorrowQueue';

/** The clients to remind of tomorrow's visits. Whom the professional has written to, this device remembers. */
export function useTomorrow() {
  const account = useAccount();
  const { appointments, clientById, covers } = useAgenda();
  const { profile } = useProfile();
  const { show } = useToast();
  const tomorrow = addDays(useToday(), 1);
  const key = queueKey(account?.userId, tomorrow);
  const [marked, setMarked] = useState<Record<string, string[]>>({});
  // Marks made on this screen win over the stored ones. When the day changes, so does the key, and
  // the marks are read from the store again.
  const sent = marked[key] ?? readMarks(account?.keys.get(key));

  const mark = ({ appt: { id } }: TomorrowQueueItem, isSent: boolean) => {
    // Taking the id out first serves both cases: unmarking is then done, and marking twice leaves
    // no duplicate.
    const others = sent.filter((other) => other !== id);
    const marks = isSent ? [...others, id] : others;
    setMarked({ [key]: marks });
    // Marks that are not kept only cost a second look at the list.
    void account?.keys.set(key, JSON.stringify(marks)).catch(() => undefined);
  };
  const textFor = ({ appt, client }: TomorrowQueueItem) =>
    fillTemplate(withLink(profile.templates.lembrete, 'Confirme ou remarque aqui'), client, appt, profile);

  const queue = tomorrowQueue(appointments, clientById, tomorrow, sent);

  const send = async (item: TomorrowQueueItem) => {
    // Counted before this item is marked: in a queue of three with two sent, one is left, so this
    // is the last. A queue of one never counts.
    const isLast = queue.length > 1 && queue.filter((other) => !other.sent).length === 1;
    try {
      await openWhatsApp(item.client.phone, textFor(item));
    } catch {
      // Returning before `mark` keeps the client on the list as not yet written to.
      return show('Não foi possível abrir o WhatsApp.');
    }
    mark(item, true);
    // WhatsApp is still in front.
    if (isLast) setTimeout(successMoment, 3000);
  };
  return { tomorrow, isRead: covers(tomorrow), queue, textFor, mark, send };
}

export type Tomorrow = ReturnType<typeof useTomorrow>;

/**
 * Stored text may be absent or hold something else; only strings are kept as ids.
 */
const readMarks = (stored?: string | null): string[] =>
  listOf(readJson(stored)).filter((id) => typeof id === 'string');
