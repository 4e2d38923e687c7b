const NETWORK_WORDS =
  /failed to fetch|fetch failed|network|load failed|timeout|timed out|err_internet|aborted/i;

/** Whether a request got no answer, as opposed to an answer that refuses it. */
export function isNetErr(error: unknown): boolean {
  if (!error) return false;
  const { message, code } = error as { message?: unknown; code?: unknown };
  const text = String(message ?? '');
  return NETWORK_WORDS.test(text) || (!code && text.includes('TypeError'));
}

/** What an error says, whatever was thrown. */
export function messageOf(error: unknown): string {
  const { message } = (error ?? {}) as { message?: unknown };
  return typeof message === 'string' && message !== '' ? message : String(error);
}
