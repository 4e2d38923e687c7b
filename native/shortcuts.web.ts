/**
 * Does nothing, and callers can await it as on a phone.
 */
export const setShortcuts = async (): Promise<void> => undefined;
