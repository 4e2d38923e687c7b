/** A page can't close itself. */
export const leaveApp = (): void => undefined;
