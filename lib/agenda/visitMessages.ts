import type { ReturnInfo } from '@/lib/clientes/returnInfo';
import { pixForAppointment } from '@/lib/cobrancas/appointmentPix';
import type { Appointment, Client } from '@/lib/data/records';
import { fillTemplate, returnMessage } from '@/lib/perfil/fillTemplate';
import { returnTemplate } from '@/lib/perfil/inviteTexts';
import { bookingLink } from '@/lib/perfil/publicLinks';
import type { Profile } from '@/lib/perfil/records';

/** A message to a client, as the message sheet takes it. */
export interface ClientMessage {
  title: string;
  name: string;
  phone: string;
  text: string;
}

const TITLE = {
  lembrete: 'Lembrete de horário',
  confirmacao: 'Enviar confirmação',
  cobranca: 'Lembrete de cobrança',
};

/** The reminder, the confirmation or the charge of a visit, in the professional's own words. */
export function visitMessage(
  kind: keyof typeof TITLE,
  visit: Appointment,
  client: Client,
  { templates, pix, name: profissional }: Profile,
): ClientMessage {
  const code = kind === 'cobranca' ? (pixForAppointment(pix, visit) ?? '') : '';
  const text = fillTemplate(templates[kind], client, visit, { profissional, pix: code });
  return { title: TITLE[kind], name: client.name, phone: client.phone, text };
}

/** Invites a client to come back. */
export function returnInvitation(
  client: Client,
  { daysSince, lastService }: ReturnInfo,
  profile: Profile,
): ClientMessage {
  const text = returnMessage(returnTemplate(profile), client, {
    days: daysSince,
    service: lastService,
    link: bookingLink(profile.booking),
    profissional: profile.name,
  });
  return { title: 'Convite para voltar', name: client.name, phone: client.phone, text };
}
