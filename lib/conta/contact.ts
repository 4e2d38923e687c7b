import { digits } from '@/lib/format/search';

/** Where an account is reached: by e-mail, or by phone when the text is no e-mail address. */
export function contactOf(identifier: string): { email: string } | { phone: string } {
  return identifier.includes('@') ? { email: identifier.trim() } : { phone: toPhone(identifier) };
}

/** Numbers without a country code are Brazilian. */
function toPhone(identifier: string): string {
  const number = digits(identifier);
  return number.length <= 11 ? `+55${number}` : `+${number}`;
}
