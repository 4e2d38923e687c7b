import type { Word } from './word';

const UNITS = 'um dois tres quatro cinco seis sete oito nove dez onze doze treze quatorze quinze'.split(' ');
const TEENS = 'dezesseis dezessete dezoito dezenove'.split(' ');
const TENS = 'vinte trinta quarenta cinquenta sessenta setenta oitenta noventa'.split(' ');
const HUNDREDS =
  'cento duzentos trezentos quatrocentos quinhentos seiscentos setecentos oitocentos novecentos'.split(' ');

const numbered = (words: string[], first: number, step = 1): [string, number][] =>
  words.map((word, place) => [word, first + place * step]);

const VALUES: ReadonlyMap<string, number> = new Map([
  ...numbered(UNITS, 1),
  ...numbered(TEENS, 16),
  ...numbered(TENS, 20, 10),
  ...numbered(HUNDREDS, 100, 100),
  ['uma', 1],
  ['duas', 2],
  ['catorze', 14],
  ['cem', 100],
  // "Cinquentinha", "vintão": a banknote by its pet name.
  ...[...numbered(TENS, 20, 10), ...numbered(HUNDREDS.slice(1), 200, 100)].flatMap(([word, value]) =>
    ['ao', 'inha'].map((end): [string, number] => [word.replace(/(e|a|os)$/, end), value]),
  ),
  ['dezao', 10],
  ['cenzao', 100],
]);

/** What may still be added to a number: "vinte" takes "três", "mil" takes "duzentos", "cinco" takes nothing. */
function roomIn(word: string, value: number): number {
  if (value >= 100) return word === 'cem' ? 0 : 100;
  return value >= 20 ? 10 : 0;
}

/** "Comprei uma pizza" counts nothing; "um real" and "à uma da tarde" do. */
const COUNTED_ONE =
  /^(real|conto|pila|mil|horas?|h|e (meia|\w*(nze|nte|nta)|\d+)|da (manha|tarde|madrugada))\b/;

/** Words that make up a number become one, in digits: "mil duzentos e cinquenta", "2 mil e 300", "2k". */
export function joinNumbers(words: readonly Word[]): Word[] {
  const joined: Word[] = [];
  for (let place = 0; place < words.length;) {
    const { value, length } = numberAt(words, place);
    const parts = words.slice(place, place + (length || 1));
    joined.push(
      length > 0 ? { typed: parts.map(({ typed }) => typed).join(''), bare: String(value) } : parts[0]!,
    );
    place += parts.length;
  }
  return joined;
}

/** The number that begins at a place, and how many words it takes: none for one that stands in digits already. */
function numberAt(words: readonly Word[], start: number): { value: number; length: number } {
  const bareAt = (place: number) => words[place]?.bare ?? '';
  const first = bareAt(start);
  // "2.000 e 500"
  const isRound = /^[1-9]\d{0,2}\.000$/.test(first);
  const written = isRound ? first.replace('.', '') : first.replace(',', '.');
  const digits = /^\d+(\.\d+)?$/.test(written) ? Number(written) : undefined;
  const thousand = (place: number) =>
    bareAt(place) === 'mil' || (place === start + 1 && digits !== undefined && bareAt(place) === 'k');

  // "Um cento de salgado"
  if (first === 'cento' && bareAt(start + 1) === 'de') return { value: 0, length: 0 };
  let value = digits ?? VALUES.get(first) ?? (first === 'mil' ? 1000 : 0);
  if (!value || (/^uma?$/.test(first) && !COUNTED_ONE.test(`${bareAt(start + 1)} ${bareAt(start + 2)}`))) {
    return { value: 0, length: 0 };
  }
  let room = first === 'mil' || isRound ? 1000 : digits === undefined ? roomIn(first, value) : 0;
  let end = start + 1;
  for (;;) {
    if (thousand(end) && value < 1000) {
      [value, room, end] = [Math.round(value * 1000), 1000, end + 1];
      continue;
    }
    const and = bareAt(end) === 'e' ? 1 : 0;
    const next = bareAt(end + and);
    const more = VALUES.get(next) ?? (room === 1000 && /^\d{1,3}$/.test(next) ? Number(next) : 0);
    // "Vinte quinze" are two numbers, "mil duzentos" is one.
    if (!more || more >= room || (!and && more < 100 && room === 1000)) break;
    [value, room, end] = [value + more, VALUES.has(next) ? roomIn(next, more) : 0, end + and + 1];
  }
  return { value, length: digits !== undefined && end === start + 1 ? 0 : end - start };
}
