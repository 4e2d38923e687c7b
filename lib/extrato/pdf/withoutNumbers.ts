/** Without numbers, the currency and the ids of Pix: "0000 13105 144 Pix - Enviado 10.201" is "Pix - Enviado". */
export const withoutNumbers = (text: string): string =>
  text.replace(NUMBER_FIRST, '').replace(NUMBERS, '').replace(/^às /, '').trim() || text;

const CARD = String.raw`[•·*]{4} ?\d{4}\s+`;
const DOCUMENTS = String.raw`(?:[\d.]{4,} )+(?:\d{3} )?`;
const HOUR = String.raw`\d\dh\d\d `;
const NUMBER_FIRST = new RegExp(`^(?:${CARD}|${DOCUMENTS}|${HOUR})`);

const ID_OF_PIX = String.raw`(?=(?:\w*\d){10})[A-Z\d]{20,}`;
const NUMBERS = new RegExp(String.raw`(?<!\S)(?:[\d.]{5,}|BRL|${ID_OF_PIX})(?!\S)`, 'g');
