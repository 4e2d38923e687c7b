import type { Appointment } from '@/lib/data/records';

import { isActive } from '../isActive';

/** What a client can answer by the link. */
export type ClientResponse = NonNullable<Appointment['clientResponse']>;

export const RESPONSE_LABEL: Record<ClientResponse, string> = {
  confirmado: 'Cliente confirmou',
  remarcar: 'Cliente pediu para remarcar',
  cancelado: 'Cliente cancelou',
};

/** What a client who can't come then has asked for; null for all others. */
export const wishOf = ({ clientResponse, clientMessage }: Appointment): string | null =>
  clientResponse === 'remarcar' ? `pediu outro horário${clientMessage ? `: “${clientMessage}”` : ''}` : null;

/** The link still leads somewhere: to a visit to come, or to one that needs another time. */
export const isOpenToLink = (visit: Appointment): boolean =>
  isActive(visit) || visit.clientResponse === 'remarcar';

/**
 * What else changes with the status: a visit that takes place after all was not called off, and a time that the
 * professional confirms, or that has passed with the client there, is what became of the wish for another. The client
 * would go on reading the old answer.
 */
export function answerSettled({ clientResponse }: Appointment, next?: Appointment['status']) {
  const takesPlace = next === 'Confirmado' || next === 'Realizado';
  const isSettled =
    (clientResponse === 'cancelado' && (takesPlace || next === 'Agendado')) ||
    (clientResponse === 'remarcar' && takesPlace);
  return isSettled ? { clientResponse: null, clientMessage: null } : {};
}

/** A text about a visit, with the link also where the professional's own words have none. */
export const withLink = (template: string, invitation = 'Confirme aqui'): string =>
  template.includes('{link}') ? template : `${template}\n${invitation}: {link}`;
