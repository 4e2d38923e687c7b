import type { Biometrics } from './biometrics';

/** A page in a browser has no sure way to ask for finger or face without a server that checks the answer. */
export const NO_BIOMETRICS: Biometrics = { ok: false, label: 'digital' };
export const biometricAvailable = async (): Promise<Biometrics> => NO_BIOMETRICS;
export const authenticate = async (_prompt?: string): Promise<boolean> => false;
