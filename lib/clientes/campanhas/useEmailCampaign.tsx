import { useEffect, useRef, useState } from 'react';

import { uid } from '@/lib/data/ids';
import type { Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { backend } from '@/lib/data/sync/backend';
import { isOnline, useOnline } from '@/lib/data/sync/online';
import { useBusinessName } from '@/lib/perfil/useBusinessName';

import { useOutbox } from './outbox';
import { sendCampaign, type CampaignResult } from './sendCampaign';

interface Text {
  subject: string;
  message: string;
}

/** Sends an e-mail to clients through the backend, as many as it takes today; without a network it waits. */
export function useEmailCampaign(clients: readonly Client[], hasSlug: boolean) {
  const [, outbox] = useOutbox();
  const { sync } = useOperations();
  const [quota, reload] = useQuota();
  const idOf = useCampaignId();
  const nameOfBusiness = useBusinessName();
  const [sending, setSending] = useState(false);
  const [status, setStatus] = useState('');
  const [left, setLeft] = useState<ReadonlySet<string>>(new Set());

  const queue = (text: Text, clientIds: readonly string[]) => {
    const first = clientIds.slice(0, quota ?? 0);
    outbox?.enqueue({ kind: 'email', id: idOf(text), ...text, clientIds: first, label: text.subject });
    setStatus('Sem internet: a campanha ficou na fila e será enviada quando a conexão voltar.');
  };

  const send = async (text: Text) => {
    const clientIds = clients.map(({ id }) => id);
    setStatus('');
    // The first campaign makes the public address.
    if (!hasSlug) await nameOfBusiness();
    if (!isOnline()) return queue(text, clientIds);
    setSending(true);
    try {
      // Brings new clients and the name of the business along; and the network may have gone unnoticed.
      await sync().catch(() => undefined);
      if (!isOnline()) return queue(text, clientIds);
      const result = await sendCampaign({ id: idOf(text), ...text, clientIds }, hasSlug);
      if (result.offline) return queue(text, result.unsent);
      setLeft(new Set([...result.rest, ...result.unsent]));
      setStatus(resultLine(result));
    } finally {
      setSending(false);
      reload();
    }
  };
  return { quota, sending, status, left, send };
}

/** How many e-mails can still leave today; null until the backend has said so. */
function useQuota(): [number | null, () => void] {
  const [quota, setQuota] = useState<number | null>(null);
  const online = useOnline();
  const reload = () =>
    void backend.rpc('email_quota').then(({ data }) => {
      const left = data as { user_left: number; global_left: number } | null;
      if (left) setQuota(Math.min(left.user_left, left.global_left));
    });
  useEffect(reload, [online]);
  return [quota, reload];
}

/** The same text keeps its id, also when it waits in the outbox: whoever is in two groups gets it once. */
function useCampaignId(): (text: Text) => string {
  const [waiting] = useOutbox();
  const given = useRef(new Map<string, string>());
  return ({ subject, message }) => {
    const text = JSON.stringify([subject, message]);
    const queued = waiting.find(
      (item) => item.kind === 'email' && item.subject === subject && item.message === message,
    );
    const id = queued?.id ?? given.current.get(text) ?? uid();
    given.current.set(text, id);
    return id;
  };
}

function resultLine({ sent, rest, unsent }: CampaignResult): string {
  const lines = [
    (sent > 0 || unsent.length === 0) && `${sent} e-mail(s) enviados.`,
    rest.length > 0 && `${rest.length} ficaram para o app de e-mail (limite do dia).`,
    unsent.length > 0 && 'Não deu para enviar pelo servidor agora. Use o app de e-mail abaixo.',
  ];
  return lines.filter(Boolean).join(' ');
}
