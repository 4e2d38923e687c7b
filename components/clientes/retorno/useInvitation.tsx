import type { ExpectedClient } from '@/lib/clientes/returnInfo';
import { returnMessage } from '@/lib/perfil/fillTemplate';
import { returnTemplate } from '@/lib/perfil/inviteTexts';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { bookingLink } from '@/lib/perfil/publicLinks';

/** Shown in a preview while nobody was here yet. */
const SOMEONE = { client: { name: 'Ana Souza', service: 'Corte' }, daysSince: 21, lastService: 'Corte' };

type Invited = Pick<ExpectedClient, 'daysSince' | 'lastService'> & { client: typeof SOMEONE.client };

/** The invitation to come back: its text, where clients book, and how it reads for a client. */
export function useInvitation() {
  const { profile } = useProfile();
  const template = returnTemplate(profile);
  const link = bookingLink(profile.booking);
  const write = (
    { client, daysSince: days, lastService: service }: Invited = SOMEONE,
    text: string = template,
  ): string => returnMessage(text, client, { days, service, profissional: profile.name, link });
  return { template, link, write };
}
