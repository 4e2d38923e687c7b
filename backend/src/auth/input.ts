import type { Context } from 'hono';

import { Refusal } from './refusal';

export interface Input {
  /** An e-mail address in lower case, or the digits of a phone number. */
  address: string;
  password: string;
  token: string;
  type: string;
  nonce: string;
  refreshToken: string;
  data: Record<string, unknown>;
}

/** What the client sent; a text that is missing is empty. */
export async function readInput(c: Context): Promise<Input> {
  const body = record(await c.req.json().catch(() => null));
  const text = (key: string) => (typeof body[key] === 'string' ? body[key] : '');
  return {
    address: text('email').trim().toLowerCase() || text('phone').replace(/\D/g, ''),
    password: text('password'),
    token: text('token').trim(),
    type: text('type'),
    nonce: text('nonce').trim(),
    refreshToken: text('refresh_token'),
    data: record(body.data),
  };
}

/** What browsers take in a field for e-mail addresses, and the hosted service takes too: no accents, no stray comma. */
const EMAIL =
  /^[\w.!#$%&'*+/=?^`{|}~-]+@[a-z\d]([a-z\d-]{0,61}[a-z\d])?(\.[a-z\d]([a-z\d-]{0,61}[a-z\d])?)*$/;

/** For an address that is about to get a mail. */
export function checkEmail(address: string): void {
  if (!EMAIL.test(address)) throw new Refusal('validation_failed');
}

const record = (value: unknown) =>
  (typeof value === 'object' && value !== null && !Array.isArray(value) ? value : {}) as Record<
    string,
    unknown
  >;
