import {
  aesDecryptAsync,
  AESEncryptionKey,
  aesEncryptAsync,
  AESSealedData,
  getRandomBytes,
} from 'expo-crypto';

import { device } from './device';

export const randomBytes = (count: number): Uint8Array => getRandomBytes(count);

/** 32 bytes of PBKDF2 with HMAC-SHA-256: plain JavaScript would take a phone half a minute. */
export async function deriveKey(password: string, salt: Uint8Array, rounds: number): Promise<Uint8Array> {
  if (!device) throw new Error('Este aparelho não trabalha com backups protegidos por senha.');
  return device.pbkdf2(password, salt, rounds);
}

/** AES-256-GCM, the tag at the end. */
export async function seal(bytes: Uint8Array, key: Uint8Array, iv: Uint8Array): Promise<Uint8Array> {
  const sealed = await aesEncryptAsync(bytes, await AESEncryptionKey.import(key), { nonce: { bytes: iv } });
  return sealed.ciphertext({ includeTag: true });
}

/** Fails when the key is another one, or anything was changed. */
export async function unseal(sealed: Uint8Array, key: Uint8Array, iv: Uint8Array): Promise<Uint8Array> {
  return aesDecryptAsync(AESSealedData.fromParts(iv, sealed, 16), await AESEncryptionKey.import(key));
}
