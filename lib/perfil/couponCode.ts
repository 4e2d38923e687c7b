/** A coupon's code as it is kept and compared: capital letters and digits. Accented letters are left out. */
export const normCode = (code: string): string =>
  code
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '')
    .slice(0, 20);
