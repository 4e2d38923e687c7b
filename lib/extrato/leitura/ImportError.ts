/** A failure whose message is written for the person who imports. */
export class ImportError extends Error {
  override name = 'ImportError';
}

export const LOCKED = 'Este arquivo tem senha. Abra-o com ela, salve uma cópia sem senha e escolha a cópia.';
