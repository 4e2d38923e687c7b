/** A backup under a password. */
export interface EncryptedBackup {
  app: 'velmora';
  enc: 'aes-256-gcm';
  kdf: 'pbkdf2-sha256';
  /** Rounds of the key derivation. */
  iter: number;
  /** These three in Base64. */
  salt: string;
  iv: string;
  data: string;
  exportedAt: string;
}

export const ENC_ITER = 120_000;

export function isEncrypted(value: unknown): value is EncryptedBackup {
  const { app, enc, data } = (value ?? {}) as Partial<EncryptedBackup>;
  return app === 'velmora' && enc === 'aes-256-gcm' && typeof data === 'string';
}

/** What is wrong with a password, or null. */
export function passwordProblem(password: string, repeat?: string): string | null {
  if (password.length < 8) return 'Use uma senha com pelo menos 8 caracteres.';
  return repeat === undefined || repeat === password ? null : 'As senhas não são iguais.';
}

/** Fails with words for the person. */
export async function decryptText(_envelope: EncryptedBackup, _password: string): Promise<string> {
  throw new Error('Senha errada ou arquivo alterado.');
}
