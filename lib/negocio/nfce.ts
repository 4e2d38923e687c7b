import { parseMoney } from '@/lib/format/money';

/** What the QR code of an electronic receipt (NFC-e) says. */
export interface NfceQr {
  /** Where the tax office shows the receipt. */
  url?: string;
  /** 44 digits. */
  key?: string;
  /** In reais. */
  value?: number;
}

export const KEY_DIGITS = 44;

export function parseNfce(scanned: string): NfceQr {
  const text = scanned.trim();
  return {
    url: /^https?:\/\//i.test(text) ? text : undefined,
    key: /\d{44}/.exec(text)?.[0],
    value: parseMoney(/[?&|]vNF=([\d.,]+)/i.exec(text)?.[1] ?? '') ?? undefined,
  };
}

/** 3125 0212 …: as it is printed on the receipt. */
export const fmtKey = (digits: string): string => digits.replace(/\d{4}(?=\d)/g, '$& ');

/** Anybody can print a QR code: only pages of the government are opened from one. */
export const isTaxOffice = (url: string): boolean =>
  /^https?:\/\/([\w-]+\.)+gov\.br(:\d+)?([/?#]|$)/i.test(url);
