/** A browser's window is the person's own. */
export const keepPhonesUpright = async (): Promise<void> => undefined;
