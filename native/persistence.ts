/** What the app keeps on a phone stays there until it is removed. */
export const askPersistentStorage = async (): Promise<boolean> => true;
