import { checkOutside } from './outside';
import { isUnsaved } from './unsaved';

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
  checkOutside(address);
  if (!/^http/i.test(address)) return location.assign(address);
  // With "noopener" a browser doesn't tell whether a window came. Safari opens none after a wait for the network.
  const page = window.open(address);
  if (page) page.opener = null;
  else if (!isUnsaved() || window.confirm(LEAVE)) location.assign(address);
  else throw new Error('The person stays');
}

const LEAVE = 'Sair sem salvar? O que você digitou será perdido.';

/** A browser has no such page. */
export const openAppSettings = async (): Promise<void> => undefined;
