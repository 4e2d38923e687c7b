import { roundCents } from '@/lib/format/money';

import { crc16 } from './crc16';
import { dataObject } from './dataObjects';

interface PixRequest {
  /** As `normalizeKey` gives it. */
  key: string;
  name: string;
  city: string;
  /** In reais; without it the payer types the amount. */
  amount?: number;
  txid?: string;
  /** A note for the payer. */
  description?: string;
}

/** Key and description stand in one data object, and share its room. */
const SHARED = 73;

/** The beginning of a description that finds room beside the key. */
export const descriptionFor = (key: string, description: string): string =>
  sanitize(description, Math.max(0, SHARED - key.length));

/**
 * The text of a static Pix code, which the payer's bank reads from a QR code or from the clipboard.
 * Fails when the description finds no room beside the key: `descriptionFor` gives one that does.
 */
export function buildPix({ key, name, city, amount = 0, txid = '', description = '' }: PixRequest): string {
  const note = sanitize(description, 40);
  const account =
    dataObject('00', 'br.gov.bcb.pix') + dataObject('01', key) + (note && dataObject('02', note));
  const reais = roundCents(amount);
  const code = [
    dataObject('00', '01'),
    dataObject('26', account),
    dataObject('52', '0000'),
    dataObject('53', '986'),
    reais > 0 ? dataObject('54', reais.toFixed(2)) : '',
    dataObject('58', 'BR'),
    dataObject('59', sanitize(name, 25) || 'RECEBEDOR'),
    dataObject('60', sanitize(city, 15) || 'BRASIL'),
    dataObject('62', dataObject('05', lettersAndDigits(txid).slice(0, 25) || '***')),
    '6304',
  ].join('');
  return code + crc16(code);
}

/** What banks accept in a name: no accents, few signs, not too long. */
export function sanitize(text: string, maxLength: number): string {
  return text
    .normalize('NFD')
    .replace(/[^A-Za-z0-9\s.,/-]/g, '')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, maxLength)
    .trim();
}

/** The transaction id of an appointment or a sale: a code made again is the same code. */
export function txidFor(id: string): string {
  return `VLM${lettersAndDigits(id)}`.slice(0, 25).toUpperCase();
}

function lettersAndDigits(text: string): string {
  return text.replace(/[^A-Za-z0-9]/g, '');
}
