/**
 * Whether a folded text has the words of a rule. In what is paid from person to person they stand `whole`, or Ana's rule
 * would take Juliana's payment; shops are written together and cut short.
 */
export function hasWords(text: string, words: string, whole = isBetweenPeople(text)): boolean {
  if (!whole) return text.includes(words);
  for (let at = text.indexOf(words); at >= 0; at = text.indexOf(words, at + 1)) {
    // Banks write a date right behind a name: "ana04/05".
    if (!isLetter(text[at - 1]) && !isLetter(text[at + words.length])) return true;
  }
  return false;
}

export const isBetweenPeople = (text: string): boolean => /\bpix|\b(ted|doc)\b|transf/.test(text);

const isLetter = (sign = ''): boolean => /[a-z]/.test(sign);
