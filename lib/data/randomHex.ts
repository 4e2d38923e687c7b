import { secureRandom } from '@/native/random';

/** So many bytes that nobody can foretell, as two lower-case digits each. */
export const randomHex = (bytes = 16): string =>
  Array.from({ length: bytes }, () => Math.floor(secureRandom() * 256))
    .map((byte) => byte.toString(16).padStart(2, '0'))
    .join('');
