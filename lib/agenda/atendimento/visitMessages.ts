import { inviteMessage } from '@/lib/clientes/convites/inviteMessage';
import { invitation } from '@/lib/clientes/invitation';
import type { ReturnInfo } from '@/lib/clientes/returnInfo';
import { pixForAppointment } from '@/lib/cobrancas/appointmentPix';
import { stageLabel, stageTemplate, type DunningStage } from '@/lib/cobrancas/dunning';
import type { Appointment, Client } from '@/lib/data/records';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { BOASVINDAS_DEFAULT } from '@/lib/perfil/inviteTexts';
import { inviteTemplate } from '@/lib/perfil/kits/inviteTemplate';
import { bookingLink } from '@/lib/perfil/publicLinks';
import type { Profile } from '@/lib/perfil/records';

/** A message to a client, as the message sheet takes it. */
interface ClientMessage {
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

export type VisitMessageKind = keyof typeof TITLE;

/**
 * The reminder, the confirmation or the charge of a visit, in the professional's own words. A charge that was not
 * heard has a later `stage`, with words for it.
 */
export function visitMessage(
  { kind, stage = 'gentil' }: { kind: VisitMessageKind; stage?: DunningStage },
  visit: Appointment,
  client: Client,
  profile: Profile,
): ClientMessage {
  const { templates, pix } = profile;
  const code = kind === 'cobranca' ? (pixForAppointment(pix, visit) ?? '') : '';
  const text = fillTemplate(stageTemplate(stage, templates[kind]), client, visit, profile, code);
  const title = stage === 'gentil' ? TITLE[kind] : `Cobrança · ${stageLabel(stage)}`;
  return { title, name: client.name, phone: client.phone, text };
}

/** Invites a client to come back. */
export function returnInvitation(client: Client, info: ReturnInfo, profile: Profile): ClientMessage {
  const text = invitation(profile, { ...info, client });
  return { title: 'Convite para voltar', name: client.name, phone: client.phone, text };
}

/** Thanks a client for the visit that has just ended. Whoever is booked again needs no way to do so. */
export function thanks(client: Client, info: ReturnInfo, profile: Profile, isFirst: boolean): ClientMessage {
  const template = isFirst ? inviteTemplate(profile, 'boasvindas') : BOASVINDAS_DEFAULT;
  const link = info.hasFuture ? '' : bookingLink(profile.booking);
  const visited = { client, n: 1, lastService: info.lastService };
  const text = inviteMessage(template, visited, { link, profissional: profile.name });
  return { title: 'Obrigado pela visita', name: client.name, phone: client.phone, text };
}
