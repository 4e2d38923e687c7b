type Listener = (error: unknown) => void;

let listener: Listener | undefined;

/** Tells of errors that were caught where the person could be told: those who run the service would never hear of them. */
export const onFault = (next: Listener): void => void (listener = next);

export const noteFault: Listener = (error) => listener?.(error);
