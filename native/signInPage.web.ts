/**
 * The page takes the place of the app, which opens again by the way back. A window of its own would have to hand its
 * tokens over through the browser's storage, and many phones block it.
 */
export async function openSignInPage(address: string, _back: string): Promise<string | null> {
  // The browser's page about the missing connection would take it just the same.
  if (!navigator.onLine) throw new Error('No network');
  location.assign(address);
  return null;
}
