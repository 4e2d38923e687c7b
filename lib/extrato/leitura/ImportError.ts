/** A failure whose message is written for the person who imports. */
export class ImportError extends Error {
  override name = 'ImportError';
}
