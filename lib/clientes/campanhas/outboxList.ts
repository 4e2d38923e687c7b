import { fieldsOf, listOf, readJson } from '@/lib/format/json';
import { counted } from '@/lib/format/words';

/** A text that waits for the network. */
interface Waiting {
  id: string;
  /** When it was queued, in ms. */
  at: number;
}

/** A message that the person opens and sends. */
export interface QueuedChat extends Waiting {
  kind: 'whatsapp';
  /** The number as it was stored. */
  to: string;
  text: string;
  /** The client's name. */
  label?: string;
}

/** A campaign that leaves by itself. By its id the backend knows who has got it. */
export interface QueuedCampaign extends Waiting {
  kind: 'email';
  subject: string;
  message: string;
  clientIds: string[];
  label: string;
}

export type OutboxMessage = QueuedChat | QueuedCampaign;

const MOST = 100;

/** Nothing waits twice: a campaign with the same text takes on the clients that it lacked. */
export function addOut(list: readonly OutboxMessage[], item: OutboxMessage): readonly OutboxMessage[] {
  const twin = list.find((other) => sameText(other, item));
  if (!twin) return [...list, item].slice(-MOST);
  if (twin.kind !== 'email' || item.kind !== 'email') return list;
  const clientIds = [...new Set([...twin.clientIds, ...item.clientIds])];
  if (clientIds.length === twin.clientIds.length) return list;
  return list.map((other) => (other === twin ? { ...twin, clientIds } : other));
}

/**
 * After a campaign was handed in for `tried`: those of them who are `left` wait on, beside all who joined meanwhile.
 * One that failed goes behind the others.
 */
export function afterTry(
  list: readonly OutboxMessage[],
  id: string,
  { tried, left, failed }: { tried: readonly string[]; left: readonly string[]; failed: boolean },
): readonly OutboxMessage[] {
  const waits = new Set(left);
  const over = new Set(tried.filter((client) => !waits.has(client)));
  const now = list.flatMap((item) => {
    if (item.id !== id || item.kind !== 'email') return [item];
    const clientIds = item.clientIds.filter((client) => !over.has(client));
    return clientIds.length > 0 ? [{ ...item, clientIds }] : [];
  });
  const isTried = (item: OutboxMessage) => item.id === id;
  return failed ? [...now.filter((item) => !isTried(item)), ...now.filter(isTried)] : now;
}

/** 2 mensagens prontas para abrir no WhatsApp e 1 campanha de e-mail na fila */
export function outboxLine(list: readonly OutboxMessage[]): string {
  const chats = list.filter(({ kind }) => kind === 'whatsapp').length;
  const campaigns = list.length - chats;
  const parts = [
    chats > 0 && `${counted(chats, 'mensagem pronta', 'mensagens prontas')} para abrir no WhatsApp`,
    campaigns > 0 && `${counted(campaigns, 'campanha')} de e-mail na fila`,
  ];
  return parts.filter(Boolean).join(' e ');
}

/** What the device has kept, without what can't be read. */
export const readOutbox = (stored: string | null): readonly OutboxMessage[] =>
  listOf(readJson(stored)).filter(isMessage);

function isMessage(item: unknown): item is OutboxMessage {
  const { id, kind, to, text, subject, message, clientIds } = fieldsOf(item);
  const areTexts = (...values: unknown[]) => values.every((value) => typeof value === 'string');
  if (kind === 'whatsapp') return areTexts(id, to, text);
  return (
    kind === 'email' && areTexts(id, subject, message) && Array.isArray(clientIds) && areTexts(...clientIds)
  );
}

function sameText(a: OutboxMessage, b: OutboxMessage): boolean {
  if (a.kind === 'whatsapp') return b.kind === 'whatsapp' && a.to === b.to && a.text === b.text;
  return b.kind === 'email' && a.subject === b.subject && a.message === b.message;
}
