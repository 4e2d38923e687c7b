import { addressOf } from '@/lib/data/sync/resilientFetch';

/** Answers that hold a login. */
const LOGIN = /\/auth\/v1\/(token|verify|signup)\b/;

/**
 * A request function that keeps the login valid on a phone whose clock is hours wrong. The client renews it by that
 * clock: too late, so that every request is refused, or before each of them. `renew` gives the new access token.
 */
export const lastingLogin =
  (renew: () => Promise<string | undefined>, send: typeof fetch) =>
  async (request: RequestInfo | URL, options?: RequestInit): Promise<Response> => {
    const answer = await send(request, options);
    const address = addressOf(request);
    if (answer.ok && LOGIN.test(address)) return withoutEnd(answer);
    if (answer.status !== 401 || address.includes('/auth/v1/')) return answer;
    const token = await renew();
    if (!token) return answer;
    const headers = new Headers(options?.headers);
    headers.set('Authorization', `Bearer ${token}`);
    return send(request, { ...options, headers });
  };

/** Without the end by the backend's clock, the client counts how long the login lasts from now. */
async function withoutEnd(answer: Response): Promise<Response> {
  const { expires_at: _, ...login } = (await answer.json()) as Record<string, unknown>;
  return new Response(JSON.stringify(login), { status: answer.status, headers: answer.headers });
}
