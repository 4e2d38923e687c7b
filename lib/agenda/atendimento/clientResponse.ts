import type { Appointment } from '@/lib/data/records';

import { isActive } from '../isActive';

/** What a client can answer by the link. */
export type ClientResponse = NonNullable<Appointment['clientResponse']>;

export const RESPONSE_LABEL: Record<ClientResponse, string> = {
  confirmado: 'Cliente confirmou',
  remarcar: 'Cliente pediu para remarcar',
  cancelado: 'Cliente cancelou',
};

/** The link still leads somewhere: to a visit to come, or to one that needs another time. */
export const isOpenToLink = (visit: Appointment): boolean =>
  isActive(visit) || visit.clientResponse === 'remarcar';

/** A text about a visit, with the link also where the professional's own words have none. */
export const withLink = (template: string, invitation = 'Confirme aqui'): string =>
  template.includes('{link}') ? template : `${template}\n${invitation}: {link}`;
