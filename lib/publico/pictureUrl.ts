import { settings } from '@/native/settings';

/** Where a picture is loaded from. The backend names those that it gives itself without its own address. */
export const pictureUrl = (address: string): string =>
  address.startsWith('/') ? settings.backend + address : address;
