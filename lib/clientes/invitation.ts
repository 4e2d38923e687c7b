import type { Client } from '@/lib/data/records';
import { returnMessage } from '@/lib/perfil/fillTemplate';
import { returnTemplate } from '@/lib/perfil/inviteTexts';
import { bookingLink } from '@/lib/perfil/publicLinks';
import type { Profile } from '@/lib/perfil/records';

import type { ReturnInfo } from './returnInfo';

type Invited = Pick<ReturnInfo, 'daysSince' | 'lastService'> & { client: Pick<Client, 'name' | 'service'> };

/** Stands for a client in a preview, while nobody was here yet. */
export const SOMEONE: Invited = {
  client: { name: 'Ana Souza', service: 'Corte' },
  daysSince: 21,
  lastService: 'Corte',
};

/** The invitation to come back, as a client reads it. */
export function invitation(
  profile: Profile,
  { client, daysSince: days, lastService: service }: Invited,
  template = returnTemplate(profile),
): string {
  const link = bookingLink(profile.booking);
  return returnMessage(template, client, { days, service, link, profissional: profile.name });
}
