/*
 * Draws nothing, but watches the outbox and the network. Newly queued items are announced in a
 * toast that leads to the queue. When the data is ready and there is a network, waiting e-mail
 * campaigns are sent, whereas WhatsApp messages are only pointed out once the connection returns.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';

import { useOutbox } from '@/lib/clientes/campanhas/outbox';
import { outboxLine, type OutboxMessage } from '@/lib/clientes/campanhas/outboxList';
import { queuedText, sentText } from '@/lib/clientes/campanhas/outboxTexts';
import { sendCampaign } from '@/lib/clientes/campanhas/sendCampaign';
import { sendQueued } from '@/lib/clientes/campanhas/sendQueued';
import { useData } from '@/lib/data/records/DataProvider';
import { isOnline, useOnline } from '@/lib/data/sync/online';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

/** Tells of what is queued, and sends the campaigns that wait as soon as there is a network. */
export function OutboxRunner() {
  const [, outbox] = useOutbox();
  const { ready, sync } = useData();
  const { profile } = useProfile();
  const { show } = useToast();
  const router = useRouter();
  const online = useOnline();
  const wasOnline = useRef(online);
  // A ref rather than state, since it has to hold at once and should not cause a render.
  const running = useRef(false);

  // An effect event sees the current toast and router without making the effects below run again
  // when those change.
  const tell = useEffectEvent((text: string, label: string) =>
    show(text, { action: { label, onPress: () => router.push('/ajustes/offline') } }),
  );
  // Whatever onQueued returns becomes the effect's cleanup when the outbox changes or this
  // unmounts.
  useEffect(() => outbox?.onQueued((item) => tell(queuedText(item), 'Ver fila')), [outbox]);

  const run = useEffectEvent(async (cameBack: boolean) => {
    // Without this guard, a network that drops and returns during a sending could start a second
    // pass over the same campaigns.
    if (!outbox || running.current) return;
    running.current = true;
    try {
      if (outbox.list().some(({ kind }) => kind === 'email')) {
        // Clients who were added offline have to be known before they can be written to.
        await sync();
        const send = (campaign: Parameters<typeof sendCampaign>[0]) =>
          sendCampaign(campaign, !!profile.booking?.slug);
        // Asked afresh, because the connection may have gone while the sync was awaited.
        if (isOnline()) await sendQueued(outbox, send, (...sent) => show(sentText(...sent)));
      }
      // The list is read again, since the sending above takes time and the queue may have changed.
      const chats = outbox.list().filter(isChat);
      if (cameBack && chats.length > 0) tell(`Internet de volta: ${outboxLine(chats)}.`, 'Abrir');
    } finally {
      // Released even after a failure; otherwise no later run would get past the guard.
      running.current = false;
    }
  });
  useEffect(() => {
    if (!ready) return;
    // The ref is left alone until the data is ready, so a connection that returned before then
    // still counts as coming back. Starting online does not.
    const cameBack = online && !wasOnline.current;
    wasOnline.current = online;
    if (online) run(cameBack).catch(() => undefined); // the next change of the network tries again
  }, [ready, online]);
  return null;
}

const isChat = ({ kind }: OutboxMessage): boolean => kind === 'whatsapp';
