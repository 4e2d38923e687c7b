import { getRandomValues } from 'expo-crypto';

/** A number from 0 up to, not including, 1 that nobody can foretell: for names and codes that open something. */
export const secureRandom = (): number => getRandomValues(new Uint32Array(1))[0]! / 2 ** 32;
