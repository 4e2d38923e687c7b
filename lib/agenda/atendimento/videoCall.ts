import { randomText } from '@/lib/data/randomText';
import { secureRandom } from '@/native/random';

/** The public rooms of Jitsi Meet need no account. */
const ROOMS = 'meet.jit.si';

/** Without the characters that are easily taken for one another. */
const ALPHABET = 'abcdefghjkmnpqrstuvwxyz23456789';

const SERVICES: [host: string, name: string][] = [
  ['meet.google.com', 'Google Meet'],
  ['zoom.us', 'Zoom'],
  [ROOMS, 'Jitsi Meet'],
  ['teams.microsoft.com', 'Microsoft Teams'],
  ['teams.live.com', 'Microsoft Teams'],
  ['whereby.com', 'Whereby'],
];
const OTHER = 'Chamada de vídeo';

/** The link of a new room. Whoever guesses its name can walk in, so chance has to be of the secure kind. */
export const jitsiUrl = (random = secureRandom): string =>
  `https://${ROOMS}/Velmora-${randomText(ALPHABET, 12, random)}`;

/** "Entrar na reunião: …", "… às 15h": there are words beside the link. */
const SAYS_MORE = /^[ \t]*(?!https?:)\p{L}{2,}[ \t:]|\S[ \t]+\p{L}{2,}(?=[ \t:]|$)/imu;
const LINK = /https?:\/\/[^\s<>"]+|(?<![\w.@/-])(?:[a-z\d-]+\.)+[a-z]{2,}\/[^\s<>"]+/gi;

/**
 * The link in a typed or pasted text, always a secure one; null when there is none. It is taken out of its invitation; one
 * that is broken over several lines is joined.
 */
export function normalizeVideoUrl(text?: string | null): string | null {
  if (!text) return null;
  if (!SAYS_MORE.test(text)) return secured(text.replace(/\s/g, ''));
  const links = [...text.matchAll(LINK)].flatMap(
    ([link]) => secured(link.replace(/[.,;:!?)\]]+$/, '')) ?? [],
  );
  // Beside its own link, an invitation may have one for help.
  return links.find((link) => videoProvider(link) !== OTHER) ?? links[0] ?? null;
}

function secured(typed: string): string | null {
  const link = `https://${typed.replace(/^https?:\/\//i, '')}`;
  const url = parsed(link);
  return url && link.length <= 300 && /^[a-z0-9.-]+\.[a-z]{2,}$/.test(url.hostname) ? url.href : null;
}

/** The service to which a link leads, by its host or a subdomain of it: notzoom.us is not Zoom. */
export function videoProvider(link?: string | null): string {
  if (!link) return '';
  const host = parsed(link)?.hostname ?? '';
  return SERVICES.find(([known]) => host === known || host.endsWith(`.${known}`))?.[1] ?? OTHER;
}

function parsed(link: string): URL | null {
  try {
    return new URL(link);
  } catch {
    return null;
  }
}
