/**
 * Derives a key from a password and salt, then seals or unseals bytes with it through the
 * browser's Web Crypto. Keys are imported anew for each call, so no state is kept.
 */
type Bytes = Uint8Array<ArrayBuffer>;

export const randomBytes = (count: number): Bytes => crypto.getRandomValues(new Uint8Array(count));

export async function deriveKey(password: string, salt: Bytes, rounds: number): Promise<Bytes> {
  const given = await subtle().importKey('raw', new TextEncoder().encode(password), 'PBKDF2', false, [
    'deriveBits',
  ]);
  const how = { name: 'PBKDF2', hash: 'SHA-256', salt, iterations: rounds };
  // Counted in bits: 256 / 8 = 32 bytes, an AES-256 key.
  return new Uint8Array(await subtle().deriveBits(how, given, 256));
}

/**
 * The same iv must never serve twice under one key, or GCM no longer protects. The 16-byte tag is
 * appended: 100 bytes become 116.
 */
export async function seal(bytes: Bytes, key: Bytes, iv: Bytes): Promise<Bytes> {
  return new Uint8Array(await subtle().encrypt({ name: 'AES-GCM', iv }, await imported(key), bytes));
}

/**
 * Rejects when the tag does not match.
 */
export async function unseal(sealed: Bytes, key: Bytes, iv: Bytes): Promise<Bytes> {
  return new Uint8Array(await subtle().decrypt({ name: 'AES-GCM', iv }, await imported(key), sealed));
}

const imported = (key: Bytes) => subtle().importKey('raw', key, 'AES-GCM', false, ['encrypt', 'decrypt']);

/** Browsers offer it on secure addresses and on this machine. */
function subtle(): SubtleCrypto {
  if (!globalThis.crypto.subtle)
    throw new Error('Abra o Velmora por um endereço seguro (https) para usar senha.');
  return globalThis.crypto.subtle;
}
