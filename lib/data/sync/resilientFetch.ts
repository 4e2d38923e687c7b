/** What the sign-in service says when a session has truly ended. */
const ENDED = [
  'refresh_token_not_found',
  'refresh_token_already_used',
  'session_not_found',
  'session_expired',
  'invalid refresh token',
  'user_banned',
  'user_not_found',
  'user_deleted',
  'invalid_grant',
];

/**
 * The request function of the backend client. A failed renewal of the login ends the session only when the service
 * says that it has ended; any other failure is handed on as a passing one, and the person stays signed in.
 */
export async function resilientFetch(
  request: RequestInfo | URL,
  options?: RequestInit,
  send: typeof fetch = fetch,
): Promise<Response> {
  const answer = await send(request, options);
  if (answer.ok || answer.status < 400 || !isRefreshCall(request)) return answer;
  const body = (
    await answer
      .clone()
      .text()
      .catch(() => '')
  ).toLowerCase();
  if (ENDED.some((reason) => body.includes(reason))) return answer;
  const failure = {
    code: 503,
    error_code: 'transient_refresh_failure',
    msg: `Falha passageira na renovação do login (HTTP ${answer.status}).`,
  };
  return new Response(JSON.stringify(failure), {
    status: 503,
    headers: { 'Content-Type': 'application/json' },
  });
}

/** Is this the renewal of a login? */
export function isRefreshCall(request: RequestInfo | URL): boolean {
  const query = addressOf(request).split('#')[0]?.split('/auth/v1/token?')[1];
  return query !== undefined && query.split('&').includes('grant_type=refresh_token');
}

export const addressOf = (request: RequestInfo | URL): string =>
  typeof request === 'object' && 'url' in request ? request.url : String(request);
