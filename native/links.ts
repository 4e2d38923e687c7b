import { Linking } from 'react-native';

import { checkOutside } from './outside';

/** The address by which a mailed link or another page leads back into the app. */
export const backTo = (path = ''): string => `velmora://${path}`;

/** The link that opened the app, when there was one. */
export const openingLink = (): Promise<string | null> => Linking.getInitialURL();

/** Tells of each link that reaches the open app; returns a function that stops listening. */
export function onLink(listener: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** Opens a page, a new mail and the like in the program that is made for it. */
export async function openOutside(address: string): Promise<void> {
  checkOutside(address);
  await Linking.openURL(address);
}

/** The phone's page about this app, where its permissions are. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();
