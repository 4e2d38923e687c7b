/** How people sign in, by the method that an access token names. */
export const METHOD_LABEL: Record<string, string> = {
  password: 'Senha',
  otp: 'Código por e-mail',
  magiclink: 'Link por e-mail',
  email: 'Link por e-mail',
  oauth: 'Google',
  google: 'Google',
  recovery: 'Redefinição de senha',
  signup: 'Confirmação de cadastro',
  token_refresh: 'Sessão renovada',
};

export interface SignInMethod {
  method: string;
  /** Seconds since 1970. */
  at: number;
}

/** The newest way of signing in that an access token tells of; null when it can't be read. */
export function amrOf(token: string): SignInMethod | null {
  const { amr } = claimsOf(token);
  if (!Array.isArray(amr) || amr.length === 0) return null;
  const entries = amr as ({ method?: unknown; timestamp?: unknown } | null)[];
  const methods = entries.map((entry) => ({
    method: String(entry?.method ?? '').slice(0, 30),
    at: Number(entry?.timestamp) || 0,
  }));
  return methods.reduce((newest, other) => (other.at > newest.at ? other : newest));
}

/** Which sign-in a token belongs to: the same for all tokens that follow it. */
export function sessionIdOf(token: string): string | null {
  const { session_id } = claimsOf(token);
  return typeof session_id === 'string' ? session_id : null;
}

function claimsOf(token: string): { amr?: unknown; session_id?: unknown } {
  try {
    const base64 = (token.split('.')[1] ?? '').replaceAll('-', '+').replaceAll('_', '/');
    const padded = base64.padEnd(Math.ceil(base64.length / 4) * 4, '=');
    return (JSON.parse(atob(padded)) as object | null) ?? {};
  } catch {
    return {};
  }
}
