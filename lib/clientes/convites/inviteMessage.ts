import type { Client } from '@/lib/data/records';
import { firstName } from '@/lib/format/names';
import { fill } from '@/lib/perfil/fillTemplate';

import type { InviteDue } from './invites';

type Invited = Pick<InviteDue, 'n' | 'lastService'> & { client: Pick<Client, 'name' | 'service'> };

/** The thanks as the client reads them. Without a link to the agenda the sentence made for it goes. */
export function inviteMessage(
  template: string,
  { client, n, lastService }: Invited,
  { link = '', profissional = '' } = {},
): string {
  const text = fill(link ? template : withoutLink(template), {
    nome: firstName(client.name),
    servico: lastService || client.service || 'atendimento',
    visitas: String(n),
    link_agenda: link,
    profissional,
  });
  // Once there is no name after it, a dash before the signature stands alone.
  return text.replace(/[\s,]*—\s*$/m, '').trim();
}

const LINK = '{link_agenda}';

function withoutLink(template: string): string {
  return template
    .split('\n')
    .map((line) => (line.includes(LINK) ? withoutSentences(line) : line))
    .filter((line) => line.trim())
    .join('\n');
}

const withoutSentences = (line: string): string =>
  (line.match(/[^.!?]+(?:[.!?]+\s*|$)/g) ?? [])
    .filter((sentence) => !sentence.includes(LINK))
    .join('')
    .trim();
