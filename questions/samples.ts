// What people bring and say, as it lies in `samples`. What is right of a file stands in `expected.json`, by its name:
//   "statements/x.csv": each line as day, amount and a part of its text, then "= payout", "= transfer", "= invoice" or "= 3/10"
//   "sales/x.csv": whose card machine it is ("one|other" for either), with each line or all together
//   "series/x": how many entries all files of that folder make together
//   "lists/x.csv": clients with phone and birthday, or products with price, barcode and stock; a list for any of its values
// Vouchers and notices stand in `papers.json`, sentences with what they mean in `sentences.json`, without it in `sentences.txt`.
import { readdirSync, readFileSync } from 'node:fs';

const placeOf = (name: string) => new URL(`samples/${name}`, import.meta.url);

export const sample = (name: string): Buffer => readFileSync(placeOf(name));
export const samplesIn = (folder: string): string[] => readdirSync(placeOf(folder)).sort();
export const json = (name: string) => JSON.parse(sample(name).toString());

const EXPECTED: Record<string, unknown> = json('expected.json');

export const expectedIn = <Right>(folder: string) =>
  Object.entries(EXPECTED).filter(([name]) => name.startsWith(folder)) as [name: string, right: Right][];
