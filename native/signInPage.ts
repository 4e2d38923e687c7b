import { maybeCompleteAuthSession, openAuthSessionAsync } from 'expo-web-browser';

maybeCompleteAuthSession();

/** Opens another service's sign-in page over the app. Gives the link it came back with, or null when it was closed. */
export async function openSignInPage(address: string, back: string): Promise<string | null> {
  const result = await openAuthSessionAsync(address, back);
  return result.type === 'success' ? result.url : null;
}
