import { digest } from '@/native/digest';
import { settings } from '@/native/settings';

export const PWNED_MSG =
  'Essa senha já apareceu em vazamentos de dados de outros sites. Escolha outra (ela não foi enviada a ninguém).';

const PATIENCE = 3500;

/**
 * How often a password is found in published breaches; null when nobody answers in time. Only the first five digits
 * of its hash leave the device: the answer lists all hashes that begin with them.
 */
export async function pwnedTimes(
  password: string,
  send: typeof fetch = fetch,
  timeout = PATIENCE,
): Promise<number | null> {
  const control = new AbortController();
  const timer = setTimeout(() => control.abort(), timeout);
  try {
    const hash = await sha1Hex(password);
    const answer = await send(`${settings.breaches}/range/${hash.slice(0, 5)}`, {
      headers: { 'Add-Padding': 'true' },
      signal: control.signal,
    });
    return answer.ok ? pwnedCount(await answer.text(), hash.slice(5)) : null;
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}

/** Finds the rest of a hash among the lines of an answer, each "rest:count". */
export function pwnedCount(body: string, suffix: string): number {
  const lines = body.split(/\r?\n/).map((line) => line.trim().split(':'));
  const line = lines.find(([rest]) => rest?.toUpperCase() === suffix.toUpperCase());
  return Number(line?.[1]) || 0;
}

export const sha1Hex = async (text: string): Promise<string> => (await digest('SHA-1', text)).toUpperCase();
