/**
 * Adds up the first number written out in Portuguese words. The map holds what is added, while
 * "mil" stays outside because it multiplies what came before. Keys have no accents, so text must
 * be folded first.
 */
const NUMBER_WORDS: ReadonlyMap<string, number> = new Map(
  Object.entries({
    um: 1,
    uma: 1,
    dois: 2,
    duas: 2,
    tres: 3,
    quatro: 4,
    cinco: 5,
    seis: 6,
    sete: 7,
    oito: 8,
    nove: 9,
    dez: 10,
    onze: 11,
    doze: 12,
    treze: 13,
    quatorze: 14,
    catorze: 14,
    quinze: 15,
    dezesseis: 16,
    dezessete: 17,
    dezoito: 18,
    dezenove: 19,
    vinte: 20,
    trinta: 30,
    quarenta: 40,
    cinquenta: 50,
    sessenta: 60,
    setenta: 70,
    oitenta: 80,
    noventa: 90,
    cem: 100,
    cento: 100,
    duzentos: 200,
    trezentos: 300,
    quatrocentos: 400,
    quinhentos: 500,
    seiscentos: 600,
    setecentos: 700,
    oitocentos: 800,
    novecentos: 900,
  }),
);

/** Of folded words. */
export const isNumberWord = (word: string): boolean => word === 'mil' || NUMBER_WORDS.has(word);

/** The first number that is written out: "dois mil e quinhentos". */
export function numberInWords(text: string): number | null {
  const words = text.match(/[a-z]+/g) ?? [];
  // An article doesn't start a number: "uma pizza por vinte" begins at "vinte" and gives 20.
  const start = words.findIndex((word, place) => isNumberWord(word) && !isArticle(words, place));
  if (start < 0) return null;
  let [thousands, rest] = [0, 0];
  // "Dois mil e quinhentos" goes from 2 to 2000, then adds 500. A bare "mil" counts as 1000
  // through `rest || 1`. A word that is neither a number nor "e" ends it.
  for (const word of words.slice(start)) {
    if (word === 'mil') [thousands, rest] = [thousands + (rest || 1) * 1000, 0];
    else if (NUMBER_WORDS.has(word)) rest += NUMBER_WORDS.get(word)!;
    else if (word !== 'e') break;
  }
  return thousands + rest;
}

/** "Comprei uma pizza" says no price; "gastei um real" does. */
const isArticle = (words: string[], place: number): boolean =>
  /^uma?$/.test(words[place]!) && !/^(real|mil)$/.test(words[place + 1] ?? '');
