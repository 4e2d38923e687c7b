import { inPieces } from '@/lib/data/inPieces';
import { isEmail } from '@/lib/format/email';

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
