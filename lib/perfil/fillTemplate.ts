import { isActive } from '@/lib/agenda/isActive';
import { amountDue } from '@/lib/cobrancas/deposit';
import { chargedFor, isFeeCharge } from '@/lib/cobrancas/noShowFee';
import type { Appointment, Client } from '@/lib/data/records';
import { diffDays, fmtBR, today, type Day } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';

import { confirmLink, ratingLink } from './publicLinks';

/** Texts by the name of the placeholder that they take. */
export type Values = Record<string, string>;

export const VIDEO_LINE = 'Link da chamada de vídeo: ';

/**
 * The message to a client about a visit. `values` gives what neither of them knows (`visitas`, `link_agenda` …) and
 * overrules what they do. A line made for a link that is missing goes, and so does the request to pay by Pix when there
 * is no code.
 */
export function fillTemplate(
  template: string,
  client?: Pick<Client, 'name' | 'service' | 'avgValue'> | null,
  visit?: Appointment | null,
  profissional = '',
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
    profissional,
    link: confirmLink(visit),
    link_avaliacao: ratingLink(visit),
    link_agenda: '',
    pix,
    video: visit?.videoUrl ?? '',
    dias: '',
    ...values,
  };
  let text = template;
  if (!known.link) text = withoutLines(text, '{link}');
  if (!known.link_agenda) text = withoutLines(text, '{link_agenda}');
  if (!known.dias) text = withoutDays(text);
  if (!known.pix) text = stripPix(text);
  if (!known.video) text = withoutLines(text, '{video}');
  else if (visit && isActive(visit) && !text.includes('{video}')) text += `\n\n${VIDEO_LINE}{video}`;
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
  const knowsDays = (days ?? 0) > 0;
  let text = link ? template : withoutLines(template, '{link_agenda}');
  if (!knowsDays) text = withoutDays(text);
  return fill(text, {
    nome: firstName(client.name),
    dias: knowsDays ? String(days) : '',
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

/** A placeholder that nobody knows stays as it was typed. */
export const fill = (text: string, values: Values): string =>
  text.replace(/\{(\w+)\}/g, (typed, name: string) => (Object.hasOwn(values, name) ? values[name]! : typed));

const withoutLines = (text: string, placeholder: string): string =>
  text
    .split('\n')
    .filter((line) => !line.includes(placeholder))
    .join('\n')
    .trim();

const withoutDays = (text: string): string =>
  text
    .replace(/[Jj]á faz \{dias\} dias do seu último/g, 'Já está na hora do seu próximo')
    .replaceAll('{dias} dias', 'alguns dias');

const priceOf = (visit: Appointment): number =>
  visit.status === 'Realizado' || isFeeCharge(visit) ? amountDue(visit) : visit.value;

function dayWords(date: Day, day: Day): string {
  const days = diffDays(date, day);
  if (days === 0) return 'hoje';
  return days === 1 ? 'amanhã' : `no dia ${fmtBR(date)}`;
}
