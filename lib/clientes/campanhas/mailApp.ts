import { inPieces } from '@/lib/data/inPieces';
import { isEmail } from '@/lib/format/email';
import { fill } from '@/lib/perfil/fill';
import { APP_URL } from '@/lib/perfil/publicLinks';

/** The addresses that can be written to, each of them once, in groups that a mail app takes. */
export function emailChunks(addresses: readonly string[], size = 50): string[][] {
  const clean = addresses.map((address) => address.trim().toLowerCase()).filter(isEmail);
  return inPieces([...new Set(clean)], size);
}

/** A new mail that shows nobody to whom else it goes. */
export function mailtoBcc(addresses: readonly string[], subject: string, body: string): string {
  const [bcc, title, text] = [addresses.join(','), subject, body].map(encodeURIComponent);
  return `mailto:?bcc=${bcc}&subject=${title}&body=${text}`;
}

/** One text for all of them, who see no name in it. */
export const sharedSubject = (subject: string): string =>
  fill(subject, { nome: '' })
    .replace(/\{\w+\}/g, '')
    .trim();

export function sharedBody(message: string, profissional: string, slug?: string | null): string {
  // Most texts say "seu {servico}" already.
  const shared = message.replace(/(seu )?\{servico\}/g, 'seu atendimento');
  const text = fill(shared, { nome: '', profissional });
  return slug ? `${text}\n\n—\nNão quer mais receber? ${APP_URL}/descadastrar/${slug}` : text;
}
