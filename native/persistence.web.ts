/** A browser short of space may clear what pages keep; one that agrees here spares this app's data. */
export async function askPersistentStorage(): Promise<boolean> {
  try {
    return await navigator.storage.persist();
  } catch {
    return false;
  }
}
