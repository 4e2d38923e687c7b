import { settings } from '@/native/settings';

/** Where a map shows an address. */
export const osmLink = (address: string): string =>
  `${settings.maps}/search?query=${encodeURIComponent(address.trim())}`;
