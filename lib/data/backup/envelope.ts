import { createBreath } from '@/lib/data/breath';
import { base64ToBytes, bytesToBase64 } from '@/lib/format/base64';
import { deriveKey, seal, unseal } from '@/native/cipher';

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

/** A file that asks for more was not made to be opened: it would keep a phone busy for minutes. */
const MOST_ITER = 10_000_000;

export function isEncrypted(value: unknown): value is EncryptedBackup {
  const { app, enc, data } = (value ?? {}) as Partial<EncryptedBackup>;
  return app === 'velmora' && enc === 'aes-256-gcm' && typeof data === 'string';
}

/** What is wrong with a password, or null. */
export function passwordProblem(password: string, repeat?: string): string | null {
  if (password.length < 8) return 'Use uma senha com pelo menos 8 caracteres.';
  return repeat === undefined || repeat === password ? null : 'As senhas não são iguais.';
}

export async function encryptText(
  text: string,
  password: string,
  randomBytes: (count: number) => Uint8Array,
  iterations = ENC_ITER,
): Promise<EncryptedBackup> {
  const salt = randomBytes(16);
  const iv = randomBytes(12);
  const key = await deriveKey(password, salt, iterations);
  const sealed = await seal(new TextEncoder().encode(text), key, iv);
  return {
    app: 'velmora',
    enc: 'aes-256-gcm',
    kdf: 'pbkdf2-sha256',
    iter: iterations,
    salt: bytesToBase64(salt),
    iv: bytesToBase64(iv),
    data: await longBase64(sealed),
    exportedAt: new Date().toISOString(),
  };
}

/** Fails with words for the person. */
export async function decryptText(
  { salt, iv, iter, data }: EncryptedBackup,
  password: string,
): Promise<string> {
  if (iter > MOST_ITER) throw new Error(WRONG);
  const key = await deriveKey(password, base64ToBytes(salt), iter || ENC_ITER);
  const bytes = await unseal(base64ToBytes(data), key, base64ToBytes(iv)).catch(() => {
    throw new Error(WRONG);
  });
  return new TextDecoder().decode(bytes);
}

const WRONG = 'Senha errada ou arquivo alterado.';

/** Whole groups of three bytes, so that the pieces can be put together. */
const PIECE = 3 * 2 ** 17;

/** Piece by piece: a backup with photos is long, and touches have to get through. */
async function longBase64(bytes: Uint8Array): Promise<string> {
  const breath = createBreath();
  const pieces: string[] = [];
  for (let from = 0; from < bytes.length; from += PIECE) {
    pieces.push(bytesToBase64(bytes.subarray(from, from + PIECE)));
    await breath();
  }
  return pieces.join('');
}
