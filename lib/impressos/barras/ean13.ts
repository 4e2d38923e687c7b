import { validEan } from '@/lib/loja/codes';

/** The seven modules of each digit in the left half; the right half has the opposite ones. */
const DIGITS = [
  '0001101',
  '0011001',
  '0010011',
  '0111101',
  '0100011',
  '0110001',
  '0101111',
  '0111011',
  '0110111',
  '0001011',
];
/** The first digit has no bars of its own: it is told by which of the next six are turned around. */
const TURNED = ['', '245', '235', '234', '145', '125', '123', '135', '134', '124'];
const HALF = 6;

/** The 95 modules of an EAN-13 bar code, "1" for a dark one. Null for any other code, or a wrong last digit. */
export function ean13(code: string): string | null {
  if (code.length !== 13 || !validEan(code)) return null;
  const [first, ...digits] = [...code].map(Number) as [number, ...number[]];
  const halves = digits.map((digit, place) => {
    if (place >= HALF) return opposite(DIGITS[digit]!);
    return TURNED[first]!.includes(String(place)) ? turned(DIGITS[digit]!) : DIGITS[digit]!;
  });
  return `101${halves.slice(0, HALF).join('')}01010${halves.slice(HALF).join('')}101`;
}

const opposite = (modules: string): string => modules.replace(/./g, (module) => (module === '1' ? '0' : '1'));

const turned = (modules: string): string => [...opposite(modules)].reverse().join('');
