import { cnpjIn } from '@/lib/cobrancas/taxNumber';
import { anyDate } from '@/lib/extrato/leitura/text';
import { cut } from '@/lib/format/cut';
import { addDays, iso, MONTHS_SHORT, type Day } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';
import type { ExpenseCategory } from '@/lib/negocio/records';

import { aboutOf, linesOf, withoutPaperWords } from './paperWords';
import { guessTotal } from './receiptTotal';
import { partiesOf } from './voucher';

/** What a receipt says; what can't be found is absent. */
export interface ReceiptReading {
  /** In reais. */
  value?: number;
  date?: Day;
  /** 12.345.678/0001-90 */
  cnpj?: string;
  merchant?: string;
  category?: ExpenseCategory;
}

/** Reads the text of a receipt or a voucher, typed, pasted or taken from a picture. */
export function parseReceiptText(text: string, today: Day): ReceiptReading {
  const lines = linesOf(text);
  if (lines.length === 0) return {};
  const { payee } = partiesOf(lines);
  const merchant = payee ?? shopIn(withoutPaperWords(lines));
  return {
    value: guessTotal(lines),
    date: guessDate(text, today),
    cnpj: guessCnpj(text),
    merchant: merchant && cut(merchant, 60),
    category: receiptCategory(aboutOf(lines, payee).slice(0, 600)),
  };
}

/** The category of the business that a text points to. */
export const receiptCategory = (text: string): ExpenseCategory | undefined =>
  CATEGORIES.find(([, words]) => words.test(fold(text)))?.[0];

/** The first date that can be that of a purchase. */
export function guessDate(text: string, today: Day): Day | undefined {
  const latest = addDays(today, 2);
  const written = [...text.matchAll(DATE)].map(([date]) => anyDate(date));
  return [...written, pixDay(text)].find((date) => date >= '2000' && date <= latest);
}

export function guessCnpj(text: string): string | undefined {
  // Any word of 14 letters could be one with letters, but for its last two digits.
  const found = [...text.matchAll(CNPJ)].find(([written]) => !/[A-Z]/.test(written) || cnpjIn(written));
  const [, a, b, c, branch, check] = found ?? [];
  return found && `${a}.${b}.${c}/${branch}-${check}`;
}

/** The number of a Pix holds its moment in London, also where a voucher leaves out the year. */
function pixDay(text: string): Day {
  const [, year, month, day, hour] = /\bE\d{8}(20\d\d)(\d\d)(\d\d)(\d\d)\d\d/i.exec(text)?.map(Number) ?? [];
  return year ? iso(new Date(Date.UTC(year, month! - 1, day, hour))) : '';
}

const shopIn = (lines: readonly string[]): string | undefined =>
  lines
    .map((line) => line.replace(/^cnpj[\s:]*[\dA-Z./-]{14,18}\s+/i, ''))
    .find((line) => /[a-zà-ú]{3}/i.test(line) && !NO_NAME.test(line));

const MONTH = `(?:${MONTHS_SHORT.join('|')})[a-zç]*[.,]*`;
const IN_WORDS = String.raw`(?: de |[ /-])${MONTH}(?: de |[ /-])\d{4}`;
const IN_DIGITS = String.raw`([/.-])\d{1,2}\1(?:\d{4}|\d\d)`;
/** Not when a bill was due. */
const DATE = new RegExp(String.raw`(?<!vencimento\W{0,3})\b\d{1,2}(?:${IN_DIGITS}|${IN_WORDS})\b`, 'gi');
const CNPJ = /\b([\dA-Z]{2})\.?([\dA-Z]{3})\.?([\dA-Z]{3})\/?([\dA-Z]{4})-?(\d{2})\b/g;

/** Lines at the top of a receipt that don't name the shop. */
const NO_NAME = /^\d|cnpj|cpf|cupom|documento|nota|fiscal|extrato|recibo|r\$|\binsc|\bi\.?e\b/i;

/** As folded text. */
const CATEGORIES: [category: ExpenseCategory, words: RegExp][] = [
  [
    'Transporte',
    /(?<!im)posto|combust|gasolina|etanol|diesel|uber(?!landia|aba)|99\s?pop|estacionamento|pedagio|onibus/,
  ],
  ['Aluguel', /aluguel|condominio/],
  ['Material', /cosmetic|beleza|salon|salao|distribuidora|tinta|esmalte|shampoo|descolorante/],
  ['Produtos', /farmacia|drogaria|atacad|mercado(?! ?pago)|supermerc/],
  ['Marketing', /instagram|facebook|meta\s+ads|google\s+ads|grafica|panfleto/],
  ['Taxas', /tarifa|taxa|maquininha|stone|cielo|pagseguro|getnet/],
  ['Equipamento', /eletronic|equipament|secador|maquina|tesoura|magazine|kabum/],
];
