import { isActive } from '@/lib/agenda/isActive';
import { amountDue } from '@/lib/cobrancas/deposit';
import { chargedFor, isFeeCharge } from '@/lib/cobrancas/noShowFee';
import type { Appointment, Client } from '@/lib/data/records';
import { diffDays, fmtBR, today, type Day } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';

import { fill, type Values } from './fill';
import { bookingLink, confirmLink, ratingLink } from './publicLinks';
import type { Profile } from './records';

export const VIDEO_LINE = 'Link da chamada de vídeo: ';

/** Who writes, and where clients can book. */
type Sender = Pick<Profile, 'name' | 'booking'>;

/**
 * The message to a client about a visit. `values` gives what none of them knows (`visitas` …) and overrules what they do.
 * The request to pay by Pix goes when there is no code.
 */
export function fillTemplate(
  template: string,
  client?: Pick<Client, 'name' | 'service' | 'avgValue'> | null,
  visit?: Appointment | null,
  from?: Sender,
  pix = '',
  values: Values = {},
  day: Day = today(),
): string {
  const known: Values = {
    nome: firstName(client?.name ?? ''),
    servico: (visit && chargedFor(visit)) || client?.service || 'atendimento',
    dia: visit ? dayWords(visit.date, day) : '',
    data: visit ? fmtBR(visit.date) : '',
    hora: visit?.time ?? '',
    valor: visit ? brl(priceOf(visit)) : client ? brl(client.avgValue) : '',
    profissional: from?.name ?? '',
    link: confirmLink(visit),
    link_avaliacao: ratingLink(visit),
    link_agenda: bookingLink(from?.booking),
    pix,
    video: visit?.videoUrl ?? '',
    dias: '',
    ...values,
  };
  let text = known.pix ? template : stripPix(template);
  if (known.video && visit && isActive(visit) && !text.includes('{video}'))
    text += `\n\n${VIDEO_LINE}{video}`;
  return fill(text, known);
}

export interface Invitation {
  /** Days since the last visit. */
  days?: number | null;
  service?: string | null;
  /** Where to book. */
  link?: string | null;
  profissional?: string | null;
}

/** The invitation to come back. */
export function returnMessage(
  template: string,
  client: Pick<Client, 'name' | 'service'>,
  { days, service, link, profissional }: Invitation = {},
): string {
  return fill(template, {
    nome: firstName(client.name),
    dias: (days ?? 0) > 0 ? String(days) : '',
    servico: service || client.service || 'atendimento',
    link_agenda: link ?? '',
    profissional: profissional ?? '',
  }).trim();
}

/** Takes the Pix code out of a text, with the line that announces it. */
export function stripPix(text: string): string {
  const lines: string[] = [];
  for (const line of text.split('\n')) {
    if (!line.includes('{pix}')) lines.push(line);
    else if (line.replaceAll('{pix}', '').trim()) lines.push(line.replace(/\s*\{pix\}\s*/g, ' ').trim());
    else if (/pix.*:\s*$/i.test(lines.at(-1) ?? '')) lines.pop();
  }
  return lines.join('\n').trim();
}

const priceOf = (visit: Appointment): number =>
  visit.status === 'Realizado' || isFeeCharge(visit) ? amountDue(visit) : visit.value;

function dayWords(date: Day, day: Day): string {
  const days = diffDays(date, day);
  if (days === 0) return 'hoje';
  return days === 1 ? 'amanhã' : `no dia ${fmtBR(date)}`;
}
