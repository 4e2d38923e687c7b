/*
 * Fills a template with the client's first name, service, number of visits and link, for an
 * invitation that is due.
 */
import type { Client } from '@/lib/data/records';
import { firstName } from '@/lib/format/names';
import { fill } from '@/lib/perfil/fill';

import type { InviteDue } from './invites';

type Invited = Pick<InviteDue, 'n' | 'lastService'> & { client: Pick<Client, 'name' | 'service'> };

/** The thanks as the client reads them. */
export function inviteMessage(
  template: string,
  { client, n, lastService }: Invited,
  { link = '', profissional = '' } = {},
): string {
  // An empty service counts as none, so the next choice is taken.
  return fill(template, {
    nome: firstName(client.name),
    servico: lastService || client.service || 'atendimento',
    visitas: String(n),
    link_agenda: link,
    profissional,
  }).trim();
}
