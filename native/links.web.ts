/**
 * A link that signs in arrives as an address of the app, its tokens in the fragment. They are taken out of the
 * address bar as soon as this file loads, which is first of all: the router would keep them, and write them back.
 */
const arrived =
  typeof location !== 'undefined' && /[#&](access_token|error)=/.test(location.hash) ? location.href : null;
if (arrived) history.replaceState(null, '', location.pathname + location.search);

export const backTo = (path = ''): string => `${location.origin}/${path}`;

export const openingLink = async (): Promise<string | null> => arrived;

/** In a browser every link opens the app anew. */
export const onLink =
  (_listener: (link: string) => void): (() => void) =>
  () =>
    undefined;

export async function openOutside(address: string): Promise<void> {
  if (/^https?:/.test(address)) window.open(address, '_blank', 'noopener');
  else location.assign(address);
}

/** A browser has no such page. */
export const openAppSettings = async (): Promise<void> => undefined;
