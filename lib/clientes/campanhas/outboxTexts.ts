/*
 * Turns outbox items and send results into the Portuguese texts shown to the professional: on
 * queuing, after a late send, and in the list of what waits. The kind of the item decides the
 * wording, as a chat must be opened by hand and a campaign leaves by itself.
 */
import type { OutboxMessage, QueuedCampaign } from './outboxList';
import type { CampaignResult } from './sendCampaign';

/**
 * Brings its own leading space, so a missing label leaves no gap.
 */
const to = (label?: string): string => (label ? ` para ${label}` : '');

export const queuedText = (item: OutboxMessage): string =>
  item.kind === 'whatsapp'
    ? `Sem internet: a mensagem${to(item.label)} ficou pronta. Quando a conexão voltar, abra e envie pelo WhatsApp.`
    : 'Sem internet: a campanha ficou na fila e sai quando a conexão voltar.';

export function sentText({ subject }: QueuedCampaign, { sent, rest }: CampaignResult): string {
  const line = `Internet de volta: campanha "${subject}" enviada (${sent} e-mail(s)).`;
  return rest.length > 0 ? `${line} ${rest.length} ficaram na fila (limite do dia).` : line;
}

/** An item of the list, and what its button says to those who can't see it. */
export function itemTexts(item: OutboxMessage): { title: string; text: string; open: string } {
  if (item.kind === 'email') {
    const text = `${item.clientIds.length} cliente(s) · sai sozinha quando a internet voltar`;
    // An e-mail has nothing to open, hence the empty button text.
    return { title: `E-mail · ${item.label}`, text, open: '' };
  }
  return {
    title: item.label ? `WhatsApp · ${item.label}` : 'WhatsApp',
    text: item.text || '(conversa sem texto)',
    open: `Abrir no WhatsApp${to(item.label)}`,
  };
}
