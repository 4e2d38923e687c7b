import { createBreath } from '@/lib/data/breath';
import type { MediaItem } from '@/lib/data/media/records';
import { base64ToBytes, bytesToBase64 } from '@/lib/format/base64';
import { deriveKey, seal, unseal } from '@/native/cipher';
import type { FileParts } from '@/native/fileParts';

import { sizeLabel } from './inventory';
import type { Place } from './outline';

/** A backup under a password. */
export interface EncryptedBackup {
  app: 'velmora';
  enc: 'aes-256-gcm';
  kdf: 'pbkdf2-sha256';
  /** Rounds of the key derivation. */
  iter: number;
  /** These three in Base64. The last is long, and stays in its file. */
  salt: string;
  iv: string;
  data: Place;
  exportedAt: string;
}

const ENC_ITER = 120_000;

/** A file that asks for more was not made to be opened: it would keep a phone busy for minutes. */
const MOST_ITER = 10_000_000;

export function isEncrypted(value: unknown): value is EncryptedBackup {
  const { app, enc, data } = (value ?? {}) as Partial<EncryptedBackup>;
  return app === 'velmora' && enc === 'aes-256-gcm' && Array.isArray(data);
}

/** What is wrong with a password, or null. */
export function passwordProblem(password: string, repeat?: string): string | null {
  if (password.length < 8) return 'Use uma senha com pelo menos 8 caracteres.';
  return repeat === undefined || repeat === password ? null : 'As senhas não são iguais.';
}

/** It is sealed as one text, of which memory holds several copies at once. */
const MOST_SEALED = 100 * 2 ** 20;

/** Why a backup with these attachments can't lie under a password, or null. */
export function tooLongToSeal(attachments: Pick<MediaItem, 'size'>[]): string | null {
  const size = attachments.reduce((sum, item) => sum + (item.size ?? 0), 0);
  if (size <= MOST_SEALED) return null;
  const [most, yours] = [MOST_SEALED, size].map(sizeLabel);
  return `Com senha cabem até ${most} de fotos, e as suas somam ${yours}. Exporte sem elas, ou tudo sem senha.`;
}

/** Writes a text, given as bytes, as it lies under a password. */
export async function encryptText(
  text: Uint8Array<ArrayBuffer>,
  password: string,
  randomBytes: (count: number) => Uint8Array,
  write: (piece: string) => unknown,
): Promise<void> {
  const salt = randomBytes(16);
  const iv = randomBytes(12);
  const sealed = await seal(text, await deriveKey(password, salt, ENC_ITER), iv);
  const head = {
    app: 'velmora',
    enc: 'aes-256-gcm',
    kdf: 'pbkdf2-sha256',
    iter: ENC_ITER,
    salt: bytesToBase64(salt),
    iv: bytesToBase64(iv),
  };
  await write(`${JSON.stringify(head).slice(0, -1)},"data":"`);
  const breath = createBreath();
  for (let from = 0; from < sealed.length; from += PIECE) {
    await write(bytesToBase64(sealed.subarray(from, from + PIECE)));
    await breath();
  }
  await write(`","exportedAt":"${new Date().toISOString()}"}`);
}

/** Gives the text as bytes. Fails with words for the person. */
export async function decryptText(
  { salt, iv, iter, data }: EncryptedBackup,
  file: FileParts,
  password: string,
): Promise<Uint8Array> {
  if (iter > MOST_ITER) throw new Error(WRONG);
  const key = await deriveKey(password, base64ToBytes(salt), iter || ENC_ITER);
  return unseal(await readBase64(file, data), key, base64ToBytes(iv)).catch(() => {
    throw new Error(WRONG);
  });
}

const WRONG = 'Senha errada ou arquivo alterado.';

/** Whole groups of three bytes, so that the pieces can be put together. */
const PIECE = 3 * 2 ** 18;
/** In a text of JSON: line breaks, and what stands before a slash. A last sign may belong to what follows. */
const NO_SIGNS = /\\[^/]|\\(?=\/)|[^\w+/\\]/g;

async function readBase64(file: FileParts, [from, to]: Place): Promise<Uint8Array<ArrayBuffer>> {
  const end = to - 1;
  const bytes = new Uint8Array(Math.ceil((3 * (end - from)) / 4));
  let [length, rest] = [0, ''];
  for (let at = from + 1; at < end; at += PIECE) {
    const text = new TextDecoder().decode(await file.read(at, Math.min(at + PIECE, end)));
    const signs = (rest + text).replace(NO_SIGNS, '');
    const whole = at + PIECE < end ? (signs.length - 1) & ~3 : signs.length;
    rest = signs.slice(whole);
    const piece = base64ToBytes(signs.slice(0, whole));
    bytes.set(piece, length);
    length += piece.length;
  }
  return bytes.subarray(0, length);
}
