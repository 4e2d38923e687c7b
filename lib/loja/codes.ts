import type { Product } from './records';

/** Whether a code is an EAN-13, an EAN-8 or a UPC-A without a wrong digit. */
export function validEan(code: string): boolean {
  if (!/^(\d{8}|\d{12,13})$/.test(code)) return false;
  // From the right, the digits count once and three times in turn; the check digit fills the sum up to a ten.
  const sum = [...code]
    .reverse()
    .reduce((total, digit, place) => total + Number(digit) * (place % 2 ? 3 : 1), 0);
  return sum % 10 === 0;
}

const INTERNAL_LENGTH = 12;

/** The code on the label of a product that has no bar code. */
export const internalCode = (productId: string): string =>
  productId.replaceAll('-', '').slice(0, INTERNAL_LENGTH).toUpperCase();

/** What the label of a product carries, and the scanner finds it by. Bars can't say letters such as "ã". */
export const labelCode = ({ id, barcode, sku }: Product): string => {
  const code = (barcode || sku || '').trim();
  return code && hasBars(code) ? code : internalCode(id);
};

const hasBars = (code: string): boolean => /^[ -~]*$/.test(code);

/** A code as a camera reads it: without the 0 that one of 13 digits may begin with. */
export const asRead = (code?: string | null): string => code?.replace(/^0(?=\d{12}$)/, '') ?? '';

export const isSameCode = (one?: string | null, other?: string | null): boolean =>
  !!one && asRead(one) === asRead(other);

/** The product with that bar code, code of the shop or internal code. */
export function findByCode(products: Product[], code: string): Product | undefined {
  const wanted = code.trim();
  if (!wanted) return undefined;
  return (
    products.find(
      ({ barcode, sku }) => isSameCode(barcode, wanted) || sku?.toLowerCase() === wanted.toLowerCase(),
    ) ??
    products.find(
      ({ id, barcode }) => (!barcode || !hasBars(barcode)) && internalCode(id) === wanted.toUpperCase(),
    )
  );
}
