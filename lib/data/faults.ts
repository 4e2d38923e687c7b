import { createListeners } from './listeners';

/** Errors that were caught where the person could be told: those who run the service would never hear of them. */
export const { listen: onFault, tell: noteFault } = createListeners<[error: unknown]>();
