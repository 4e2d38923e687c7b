/*
 * Stores passwords as `salt.hash` and checks them by hashing again with the stored salt.
 */
import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

import { Refusal } from './refusal';

const derive = promisify<string, string, number, { p: number }, Buffer>(scrypt);

export async function hashPassword(password: string): Promise<string> {
  if (password.length < 8) throw new Refusal('weak_password');
  const salt = randomBytes(16).toString('base64url');
  return `${salt}.${(await hash(password, salt)).toString('base64url')}`;
}

/** False also for an account without a password. */
export async function isPassword(password: string, stored: string | null): Promise<boolean> {
  const [salt, expected] = stored?.split('.') ?? [];
  if (!salt || !expected) return false;
  // `timingSafeEqual` throws on unequal lengths, so both sides must have 32 bytes.
  return timingSafeEqual(await hash(password, salt), Buffer.from(expected, 'base64url'));
}

/**
 * These numbers aren't stored with the hash: changing them locks out existing passwords.
 */
const hash = (password: string, salt: string) => derive(password, salt, 32, { p: 5 });
