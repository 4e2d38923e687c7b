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
  try {
    const { amr } = JSON.parse(decode(token.split('.')[1] ?? '')) as { amr?: unknown };
    if (!Array.isArray(amr) || amr.length === 0) return null;
    const entries = amr as { method?: unknown; timestamp?: unknown }[];
    const methods = entries.map(({ method, timestamp }) => ({
      method: String(method ?? '').slice(0, 30),
      at: Number(timestamp) || 0,
    }));
    return methods.reduce((newest, other) => (other.at > newest.at ? other : newest));
  } catch {
    return null;
  }
}

function decode(base64url: string): string {
  const base64 = base64url.replaceAll('-', '+').replaceAll('_', '/');
  return atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '='));
}
