import { withoutInstallment } from '../leitura/installment';
import { norm } from '../leitura/text';

import type { Entry } from './entry';
import { BALANCE } from './sections';
import { goesOn, isHeader, isSum } from './titles';

/** Tells an amount from all others of the document. */
export const placeOf = ({ page, y, amounts }: Entry): string => [page, y, amounts.at(-1)?.x].join(' ');

/**
 * What movements were called when keys were first made of that: all words of their line, and the next ones in the
 * document, whatever they said.
 */
export function firstWritten(entries: readonly Entry[], isInvoice: boolean): Map<string, string> {
  const texts = new Map<string, string>();
  let open: string | null = null;
  for (const entry of entries) {
    const { amounts, amount, date, description } = entry;
    const label = norm(description);
    if (amounts.length > 0) {
      if (!amount?.money.v || !description || isSum(label, date) || (isInvoice && !date)) continue;
      open = placeOf(entry);
      // Where a minus stood apart from its amount, it was a word.
      const apart = amounts.some(({ s }) => s.endsWith(' -')) ? ' -' : '';
      texts.set(open, withoutInstallment(description + apart, true));
    } else if (
      open &&
      !date &&
      !isHeader(entry) &&
      !BETWEEN.test(label) &&
      !BALANCE.test(label) &&
      goesOn(label)
    ) {
      texts.set(open, `${texts.get(open)} ${description}`);
      open = null;
    }
  }
  return texts;
}

const BETWEEN = /^total de (entradas|saidas)|lancamentos futuros|proximas faturas/;

/** Without numbers, the currency and the ids of Pix: "0000 13105 144 Pix - Enviado 10.201" is "Pix - Enviado". */
export const withoutNumbers = (text: string): string =>
  text.replace(NUMBER_FIRST, '').replace(NUMBERS, '').replace(/^às /, '').trim() || text;

const CARD = String.raw`[•·*]{4} ?\d{4}\s+`;
const DOCUMENTS = String.raw`(?:[\d.]{4,} )+(?:\d{3} )?`;
const HOUR = String.raw`\d\dh\d\d `;
const NUMBER_FIRST = new RegExp(`^(?:${CARD}|${DOCUMENTS}|${HOUR})`);

const ID_OF_PIX = String.raw`(?=(?:\w*\d){10})[A-Z\d]{20,}`;
const NUMBERS = new RegExp(String.raw`(?<!\S)(?:[\d.]{5,}|BRL|${ID_OF_PIX})(?!\S)`, 'g');
