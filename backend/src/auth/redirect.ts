import { originFor } from '../ownHost';

/**
 * Where a sign-in may lead with its tokens: into the app or to a page of this server, by whichever name of this
 * machine it was opened. Any other address becomes the start page.
 */
export function allowedRedirect(wanted: string | undefined, origin: string): string {
  if (wanted && URL.canParse(wanted)) {
    const url = new URL(wanted);
    const isOurs = url.origin === new URL(originFor(url.host, origin)).origin;
    if (url.protocol === 'velmora:' || isOurs) return url.href;
  }
  return `${origin}/`;
}

/** Values travel in the fragment, which browsers send to no server. */
export function withFragment(address: string, values: Record<string, string | number>): string {
  const url = new URL(address);
  url.hash = new URLSearchParams(
    Object.entries(values).map(([key, value]) => [key, String(value)]),
  ).toString();
  return url.href;
}
