import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';

/** The digest of a text's UTF-8 bytes, in lower-case hexadecimal digits. */
export function digest(algorithm: 'SHA-1' | 'SHA-256', text: string): Promise<string> {
  return digestStringAsync(
    algorithm === 'SHA-1' ? CryptoDigestAlgorithm.SHA1 : CryptoDigestAlgorithm.SHA256,
    text,
  );
}
