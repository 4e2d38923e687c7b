import { createHmac, timingSafeEqual } from 'node:crypto';

import type { Claims } from './types';

/** An access token (JWT, HS256). */
export function signToken(claims: Claims, secret: string): string {
  const body = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${body}.${mac(body, secret).toString('base64url')}`;
}

/** The claims of a token that this server signed and that has not run out; otherwise null. */
export function readToken(token: string, secret: string): Claims | null {
  const [head, body, signature] = token.split('.');
  if (!head || !body || !signature) return null;
  const given = Buffer.from(signature, 'base64url');
  const expected = mac(`${head}.${body}`, secret);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return null;
  const claims = JSON.parse(Buffer.from(body, 'base64url').toString()) as Claims;
  return claims.exp !== undefined && claims.exp * 1000 <= Date.now() ? null : claims;
}

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
const mac = (text: string, secret: string) => createHmac('sha256', secret).update(text).digest();
