import { addDays, type Day } from '@/lib/format/dates';

import { detectBank } from '../leitura/banks';
import { datesUntil, type LeadDate } from '../leitura/leadDate';
import { anyDate, norm } from '../leitura/text';
import type { PdfStatementInfo } from '../records';

import { holderOf } from './holder';
import { textOf, type PdfLine } from './lines';

/** What a document says about itself, before its movements are read. */
export interface Facts extends Pick<
  PdfStatementInfo,
  'kind' | 'agency' | 'account' | 'holder' | 'start' | 'end' | 'due' | 'source'
> {
  bank: string | null;
  /** All of it, normalised. */
  text: string;
  /** The date that a line of the document begins with. Many leave the year out. */
  dateOf: (line: string) => LeadDate | null;
}

export function factsOf(lines: readonly PdfLine[], source: Facts['source'], today: Day): Facts {
  const texts = lines.map((line) => textOf(line).replace(/\s+/g, ' '));
  const text = norm(texts.join(' '));
  const [start, end] = periodIn(text);
  const kind = isInvoice(text) ? 'cartao' : 'conta';
  const due = kind === 'cartao' ? dueIn(text) : null;
  const dateOf = withNearDays(datesUntil(lastDay(text, end ?? due, today)), text, today);
  return {
    text,
    start,
    end,
    kind,
    due,
    source,
    bank: bankOf(texts, dateOf),
    agency: AGENCY.exec(text)?.[1] ?? null,
    account: accountIn(text),
    holder: holderOf(lines, texts),
    dateOf,
  };
}

/** By what stands above and below the movements, which name other people's banks. */
function bankOf(texts: string[], dateOf: Facts['dateOf']): string | null {
  const isMovement = (text: string) => dateOf(text) !== null && /\d,\d\d\b/.test(text);
  const first = texts.findIndex(isMovement);
  const last = texts.findLastIndex(isMovement);
  if (first < 0) return detectBank([texts.join(' ')]);
  return detectBank([texts.slice(0, first).join(' '), texts.slice(last + 1).join(' ')]);
}

/** "Agência: 1234", "Conta corrente nº 12.345-6" */
const NUMBER = String.raw`\s*(?:n[º°o.]*)?\s*:?\s*`;
const AGENCY = new RegExp(String.raw`agencia${NUMBER}(\d{3,5})\b`);
const ACCOUNT = new RegExp(
  String.raw`\bconta(?: corrente| de pagamento| poupanca)?${NUMBER}(\d[\d.]*(?:-?[\dx]\b)?)`,
  'g',
);

const DATE = String.raw`(\d\d?/\d\d?/\d{2,4})`;
const IN_WORDS = String.raw`(\d\d? de [a-z]+ de \d{4})`;
const PERIODS = [
  `periodo\\D{0,40}${DATE}\\s*(?:a|ate|-|–)\\s*${DATE}`,
  `${DATE}\\s*(?:a|ate)\\s*${DATE}`,
  `entre:?\\s*${DATE}\\s*e\\s*${DATE}`,
  `${IN_WORDS} (?:a|ate) ${IN_WORDS}`,
].map((pattern) => new RegExp(pattern));

const WORDS_OR_AMOUNTS = String.raw`(?:\D|\d[\d.]*,\d\d){0,80}?`;
const DUE_DAY = String.raw`(\d\d?[/-]\d\d?[/-]\d{2,4}|\d\d? (?:de )?[a-z]{3,} (?:de )?\d{4})`;
/** "Com vencimento em" is about this invoice; beside it may stand when the next one is due. */
const DUE = ['com vencimento em', 'vencimento|vence em'].map(
  (title) => new RegExp(`(?:${title})${WORDS_OR_AMOUNTS}${DUE_DAY}`),
);

const dueIn = (text: string): Day | null =>
  DUE.map((due) => anyDate(due.exec(text)?.[1] ?? '')).find(Boolean) ?? null;

function periodIn(text: string): [start: Day | null, end: Day | null] {
  for (const pattern of PERIODS) {
    const [, start = '', end = ''] = pattern.exec(text) ?? [];
    if (anyDate(start) && anyDate(end)) return [anyDate(start), anyDate(end)];
  }
  return [null, null];
}

/** Account statements speak of invoices too, where one is paid. */
function isInvoice(text: string): boolean {
  if (!/\bfatura\b|numero do cartao/.test(text)) return false;
  if (/fatura aberta|total d(a|esta) fatura|(resumo|detalhamento|despesas) da fatura/.test(text)) return true;
  return /vencimento|total a pagar|limite/.test(text) && !OF_ACCOUNT.test(text);
}

const OF_ACCOUNT =
  /saldo (anterior|inicial|do dia|em \d)|extrato (do periodo|(da |de )?conta)|(pix|transferencia|ted) recebid[ao]/;

function accountIn(text: string): string | null {
  const numbers = Array.from(text.matchAll(ACCOUNT), ([, number = '']) => number);
  return numbers.find((number) => /(\d\D*){3}/.test(number)) ?? null;
}

/** Apps call the last days by name: "Ontem" is the day before the one on which the document was asked for. */
function withNearDays(dateOf: Facts['dateOf'], text: string, today: Day): Facts['dateOf'] {
  const asked = anyDate(new RegExp(`(?:solicitado|emitido|gerado) em:? ${DATE}`).exec(text)?.[1] ?? '');
  return (line) => {
    const name = /^(hoje|ontem)(?=$| saldo)/i.exec(line.trim())?.[0];
    if (!name) return dateOf(line);
    return { date: addDays(asked || today, /^o/i.test(name) ? -1 : 0), len: name.length, full: true };
  };
}

/** The document tells at the latest of the month in which it ends, or else of the last year that it names. */
function lastDay(text: string, end: Day | null, today: Day): Day {
  if (end) return `${end.slice(0, 7)}-31`;
  const years = Array.from(text.matchAll(/\d\d?\/\d\d?\/(20\d\d)\b/g), ([, year]) => `${year}-12-31`);
  return [today, ...years.sort().slice(-1)].sort()[0]!;
}
