import { cut } from '@/lib/format/cut';
import { addDays, isValidDate, pad, type Day } from '@/lib/format/dates';
import type { ExpenseCategory } from '@/lib/negocio/records';

import { guessTotal } from './receiptTotal';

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

/** Reads the text of a receipt, typed, pasted or taken from a picture. */
export function parseReceiptText(text: string, today: Day): ReceiptReading {
  const lines = text
    .split(/[\r\n]+/)
    .map((line) => line.replace(/\s+/g, ' ').trim())
    .filter(Boolean);
  if (lines.length === 0) return {};
  const merchant = lines.find((line) => /[a-zà-ú]{3}/i.test(line) && !NO_NAME.test(line));
  const start = text.slice(0, 600);
  return {
    value: guessTotal(lines),
    date: guessDate(text, today),
    cnpj: guessCnpj(text),
    merchant: merchant && cut(merchant, 60),
    category: CATEGORIES.find(([, words]) => words.test(start))?.[0],
  };
}

/** The first date that can be that of a purchase. */
export function guessDate(text: string, today: Day): Day | undefined {
  const latest = addDays(today, 2);
  for (const [, day = '', month = '', year = ''] of text.matchAll(DATE)) {
    const date = `${year.length === 2 ? `20${year}` : year}-${pad(Number(month))}-${pad(Number(day))}`;
    if (isValidDate(date) && date >= '2000' && date <= latest) return date;
  }
  return undefined;
}

export function guessCnpj(text: string): string | undefined {
  const [found, ...parts] = CNPJ.exec(text) ?? [];
  const [a, b, c, branch, check] = parts;
  return found && `${a}.${b}.${c}/${branch}-${check}`;
}

const DATE = /\b(\d{1,2})[/.-](\d{1,2})[/.-](\d{2,4})\b/g;
const CNPJ = /\b(\d{2})\.?(\d{3})\.?(\d{3})\/?(\d{4})-?(\d{2})\b/;

/** Lines at the top of a receipt that don't name the shop. */
const NO_NAME = /^\d|cnpj|cpf|cupom|documento|nota|fiscal|extrato|recibo|r\$/i;

const CATEGORIES: [category: ExpenseCategory, words: RegExp][] = [
  ['Transporte', /posto|combust|gasolina|etanol|diesel|uber|99\s?pop|estacionamento|ped[aá]gio|[oô]nibus/i],
  ['Aluguel', /aluguel|condom[ií]nio/i],
  ['Material', /cosm[eé]tic|beleza|salon|sal[aã]o|distribuidora|tinta|esmalte|shampoo|descolorante/i],
  ['Produtos', /farm[aá]cia|drogaria|atacad|mercado|supermerc/i],
  ['Marketing', /instagram|facebook|meta\s+ads|google\s+ads|gr[aá]fica|panfleto/i],
  ['Taxas', /tarifa|taxa|maquininha|stone|cielo|pagseguro|getnet/i],
  ['Equipamento', /eletr[oô]nic|equipament|secador|m[aá]quina|tesoura|magazine|kabum/i],
];
