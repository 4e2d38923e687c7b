import { NotAllowed } from '../caller';

/** Words and status of a request to the file storage that is not done. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

export function refuse(status: number, message: string): never {
  throw new Refusal(status, message);
}

/** Null for an error of our own. */
export function refusalOf(error: Error & { code?: string }): Refusal | null {
  if (error instanceof Refusal) return error;
  if (error instanceof NotAllowed) return new Refusal(error.status, error.message);
  if (error.code === '42501') return new Refusal(403, 'new row violates row-level security policy');
  if (error.code === '23505') return new Refusal(409, 'The resource already exists');
  return null;
}
