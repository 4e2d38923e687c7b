import type { Context } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

import { NotAllowed } from '../caller';
import type { Caller } from '../types';

/** A request that makes no sense for this database, told in the words of the hosted service: the app reads some. */
export class RestError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
    readonly details: string | null = null,
  ) {
    super(message);
  }
}

export const notUnderstood = (what: string) => new RestError(400, 'PGRST100', `failed to parse ${what}`);

/** What Postgres says of a refused statement. */
interface Refusal {
  code: string;
  message: string;
  detail?: string;
  hint?: string;
}

export function answerError(error: Error, c: Context<{ Variables: { caller: Caller } }>): Response {
  const answer = (status: number, code: string, details: string | null = null, hint: string | null = null) =>
    c.json({ code, message: error.message, details, hint }, status as ContentfulStatusCode);

  if (error instanceof NotAllowed) return answer(error.status, 'PGRST301');
  if (error instanceof RestError) return answer(error.status, error.code, error.details);
  if (!isRefusal(error)) {
    console.error(error);
    return answer(500, 'PGRST000');
  }
  const stranger = c.get('caller').role === 'anon';
  return answer(statusOf(error.code, stranger), error.code, error.detail, error.hint);
}

const isRefusal = (error: Error): error is Error & Refusal =>
  'code' in error && typeof error.code === 'string' && /^[0-9A-Z]{5}$/.test(error.code);

function statusOf(code: string, stranger: boolean): number {
  if (code === '42501') return stranger ? 401 : 403;
  if (code === '23503' || code === '23505') return 409;
  if (code === '25006') return 405;
  // Locks, limits and faults of the server itself; the rest is the request's fault.
  if (/^(08|53)/.test(code)) return 503;
  return /^(40|54|55|57|58|XX)/.test(code) ? 500 : 400;
}
