/** What a link that signs in brings with it. */
export interface AuthLink {
  access_token?: string;
  refresh_token?: string;
  /** What the link was sent for: "recovery", "signup", "magiclink" … */
  type?: string;
  code?: string;
  error?: string;
}

/** Reads a mailed link or the way back from Google; null for every other link. */
export function parseAuthUrl(link: string): AuthLink | null {
  const [address = '', fragment = ''] = link.split('#');
  // The fragment comes first: its values count before those of the query.
  const values = new URLSearchParams([fragment, address.split('?')[1] ?? ''].join('&'));
  const read = (key: string) => values.get(key) || undefined;
  const parsed: AuthLink = {
    access_token: read('access_token'),
    refresh_token: read('refresh_token'),
    type: read('type'),
    code: read('code'),
    error: read('error_description') ?? read('error'),
  };
  return parsed.access_token || parsed.code || parsed.error ? parsed : null;
}
