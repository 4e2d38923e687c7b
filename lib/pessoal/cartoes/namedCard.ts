import { fold } from '@/lib/format/search';

/** The cards that a text names by a word of theirs: "fatura nubank" is that of "Cartão Nubank Roxinho". */
export function cardsNamed<Card extends { name: string }>(text: string, cards: readonly Card[]): Card[] {
  const said = wordsOf(text);
  return cards.filter(({ name }) =>
    wordsOf(name).some((word) => !/^(cartao|credito|banco)$/.test(word) && said.includes(word)),
  );
}

const wordsOf = (text: string) =>
  fold(text)
    .split(/[^a-z0-9]+/)
    .filter((word) => word.length > 2);
