import type { Mail } from '../_shared/mail.ts';

export interface Campaign {
  subject: string;
  message: string;
}

/** The business that writes, as its readers know it. */
export interface Sender {
  professional: string;
  reply_to: string;
  /** Where its public pages are. */
  slug: string;
}

export interface Reader {
  client: string;
  to: string;
  name: string | null;
  service: string | null;
}

/** A campaign as one client reads it. */
export function mailFor(
  { subject, message }: Campaign,
  { professional, reply_to, slug }: Sender,
  { to, name, service }: Reader,
  publicUrl: string,
): Mail {
  const values: Record<string, string> = {
    nome: name ?? '',
    servico: service || 'atendimento',
    profissional: professional,
  };
  const fill = (text: string) => text.replace(/\{(\w+)\}/g, (typed, key) => values[key] ?? typed);
  const text = fill(message).trim();
  const unsubscribe = `${publicUrl}/descadastrar/${slug}?e=${encodeURIComponent(to)}`;
  return {
    to,
    // Readers see who sends it, and that it isn't their bank.
    from: `${oneLine(professional)} pelo Velmora`,
    replyTo: reply_to,
    subject: oneLine(fill(subject)),
    text: `${text}\n\n—\nNão quer mais receber? ${unsubscribe}`,
    html:
      `<div style="font:16px/1.5 sans-serif;white-space:pre-line">${escaped(text)}</div>` +
      `<p style="font:13px/1.5 sans-serif;color:#666">Não quer mais receber? ` +
      `<a href="${escaped(unsubscribe)}">Descadastrar</a></p>`,
    unsubscribe,
  };
}

/** For a header of the mail: a line break would begin another one. */
const oneLine = (text: string): string => text.replace(/[\s\p{Cc}]+/gu, ' ').trim();

const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};
const escaped = (text: string): string => text.replace(/[&<>"']/g, (sign) => ESCAPES[sign] ?? sign);
