/** Which part of a purchase an invoice's line is, as "2/10". */
export const installmentIn = (text: string): string | null => partIn(text, KNOWN);

/** The same of the words in a PDF's line, which write it in more ways. */
export const printedInstallment = (words: readonly string[]): string | null =>
  [...words, unbroken(words.join(' '))].map((text) => partIn(text, [...PRINTED, ...KNOWN])).find(Boolean) ??
  null;

/** A description without the part, which has a field of its own. */
export const withoutInstallment = (description: string): string =>
  unbroken(description)
    .replace(/(?<=\p{L})PARC(?=\d\d\/\d\d$)/u, '')
    .replace(/(?<=\D)\d\d\/\d\d$/, '')
    .trim();

/** The first way that fits a text decides. */
function partIn(text: string, ways: readonly RegExp[]): string | null {
  const [, part, parts] = ways.map((way) => way.exec(text)).find(Boolean) ?? [];
  const isPart = Number(part) >= 1 && Number(part) <= Number(parts) && Number(parts) > 1;
  return isPart ? `${Number(part)}/${Number(parts)}` : null;
}

/** In narrow columns "LOJA 2/6" goes on in the next line, beside the currency. */
const unbroken = (text: string): string => text.replace(/(?<=\d)(?: BRL)? (?=\/\d)/, '');

/** "PARC 02/10 LOJA", and at the end of "LOJA 2 de 10" */
const KNOWN = [/\bparc(?:ela)?\.? ?(\d\d?)(?:\/| de )(\d\d?)\b/i, /(?:^|\s)(\d\d?)(?:\/| de )(\d\d?)\s*$/];

/** "LOJA 02/10 SAO PAULO", "LOJA 02 DE 10 SAO PAULO", "LOJA ( 2/10 )", "LOJA.2/10" */
const PRINTED = [
  /[\dA-Z]{2} (\d\d)\/(\d\d) [A-Z]{2}/,
  /\b(\d\d) DE (\d\d)\b/,
  /\( ?(\d\d?)\/(\d\d?) ?\)/,
  /\p{L}\.(\d\d?)\/(\d\d?)$/u,
  // Long names leave no room before it: "PERNAMBUCO MOTPARC08/10", "EMERSON FERREIRA D06/06".
  /\p{L}(\d\d)\/(\d\d)$/u,
];
