/** Asks for stars in the store's own dialog. False where there is none. */
export async function requestReview(): Promise<boolean> {
  // Few starts of the app ever need it.
  const store = await import('expo-store-review');
  if (!(await store.isAvailableAsync())) return false;
  await store.requestReview();
  return true;
}
