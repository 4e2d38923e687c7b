/*
 * Takes a Pix code apart into its fields, the reverse of `buildPix`. A text of the wrong form
 * gives null, while a wrong checksum still gives the fields, with `valid` false.
 */
import { crc16 } from './crc16';
import { readDataObjects } from './dataObjects';

export interface ParsedPix {
  /**
   * As it stands in the code; it is not checked against any key type.
   */
  key: string;
  description: string | null;
  name: string;
  city: string;
  amount: number | null;
  txid: string | null;
  /** False when the checksum tells that the code was damaged or changed. */
  valid: boolean;
}

/** Reads a Pix code back; null for any other text. */
export function parsePix(text: string): ParsedPix | null {
  // `000201` is field 00 with length 02 and value 01, which `buildPix` also writes first.
  if (text.length < 30 || text.length > 512 || !text.startsWith('000201')) return null;
  const code = readDataObjects(text);
  const account = readDataObjects(code?.get('26') ?? '');
  // A code without field 62 is still accepted; a malformed one is refused below.
  const additional = readDataObjects(code?.get('62') ?? '');
  const key = account?.get('01');
  if (!code || !additional || !key || account?.get('00')?.toLowerCase() !== 'br.gov.bcb.pix') return null;

  // `buildPix` writes `***` when it has no id, so that reads back as null.
  const txid = additional.get('05');
  return {
    key,
    description: account.get('02') ?? null,
    name: code.get('59') ?? '',
    city: code.get('60') ?? '',
    amount: decimal(code.get('54')),
    txid: txid && txid !== '***' ? txid : null,
    valid: crc16(text.slice(0, -4)) === text.slice(-4).toUpperCase(),
  };
}

function decimal(text?: string): number | null {
  // A missing or empty field gives null, but "0.00" gives 0.
  return text && Number.isFinite(Number(text)) ? Number(text) : null;
}
