/**
 * Reads a typed quantity or percentage: "1,5", "1.5", "1.000,5". A lone point is always the decimal one, since 1.250 kg
 * is a little more than one. NaN when the text is no number. Typed money goes through `parseMoney`.
 */
export function toNum(text?: string | null): number {
  const typed = (text ?? '').replace(/[R$\s]/g, '');
  const plain = typed.includes(',') ? typed.replaceAll('.', '').replace(',', '.') : typed;
  return /^-?\d+(\.\d+)?$/.test(plain) ? Number(plain) : NaN;
}

/** 1,5: as many decimals as the number has and no thousands separators, as a field shows it. Empty for no number. */
export function numStr(value?: number | null): string {
  return Number.isFinite(value) ? String(value).replace('.', ',') : '';
}

/** 150 or 1579,90: an amount as fields and sheets show it. */
export const moneyStr = (amount?: number | null): string => numStr(amount).replace(/,\d$/, '$&0');

/** The same, where one that was never given is no 0. */
export const amountStr = (value: number): string => (value === 0 ? '' : moneyStr(value));

/** 1234,50: an amount with its cents, for a field. */
export const centsStr = (amount: number): string => amount.toFixed(2).replace('.', ',');
