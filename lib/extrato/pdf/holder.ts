import type { PdfLine } from './lines';

/** Whose account it is: the name behind "Titular" and the like, else the one before a CPF. */
export function holderOf(lines: readonly PdfLine[], texts: readonly string[]): string | null {
  for (const text of texts.slice(0, 20)) {
    const name = TITLED.exec(text)?.[1];
    if (name) return name.trim();
  }
  // Only the first one: further down stand those of people who sent money.
  for (const { cells } of lines.slice(0, 12)) {
    const place = cells.findIndex(({ s }) => CPF.test(s));
    if (place > 0) return cells.slice(0, place).findLast(({ s }) => isName(s))?.s ?? null;
  }
  return null;
}

const TITLED =
  /(?:titular|nome|cliente|correntista)\b[\s.]*:?\s*(\p{L}[\p{L}' ]{3,60}?)\s*(?:cpf|ag[eê]ncia|conta|$)/iu;

/** Some banks hide its ends. */
const CPF = /\d{3}\.\d{3}\.\d{3}-\d\d|[•*x]{3}\.\d{3}\.\d{3}-[•*x]{2}/i;

const isName = (text: string): boolean => /^[\p{L}' ]{5,}$/u.test(text) && text.includes(' ');
