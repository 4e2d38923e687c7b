import type { Package } from '@/lib/clientes/pacotes/records';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { Appointment, Stamped } from '@/lib/data/records';
import type { Day, Time } from '@/lib/format/dates';
import type { Method, Sale } from '@/lib/loja/records';
import type { Expense } from '@/lib/negocio/records';
import type { FinAccount, FinBill, FinTransaction, Scope } from '@/lib/pessoal/records';

import type { Unread } from './unread';

/** Which file: a bank's statement or card invoice, or a card machine's report. */
export type ImportKind = 'extrato' | 'vendas';

/** One imported file, with all that is needed to take it back. */
export interface ImportBatch extends Stamped {
  kind: ImportKind;
  /** The bank or the card machine's provider, else the format and the layout. */
  source?: string | null;
  fileName?: string | null;
  /** Whose statement it is; none for a card invoice and for sales. */
  accountId?: string | null;
  scope: Scope;
  count: number;
  /** How many lines were linked to something. */
  matched: number;
  totalIn: number;
  totalOut: number;
  /** What the file made. */
  txIds: string[];
  saleIds: string[];
  cardSaleIds: string[];
  /** Recognise its lines in a later file. */
  keys: string[];
  /** What the file changed, in order, as it was before. */
  reverts: ImportRevert[];
  undone: boolean;
}

export type ImportRevert =
  /** With what the file has set in it. */
  | { store: 'tx'; before: FinTransaction; set: Partial<FinTransaction> }
  | { store: 'expense'; before: Expense; set: Partial<Expense> }
  | { store: 'appt'; before: Appointment }
  | { store: 'sale'; before: Sale }
  | { store: 'package'; before: Package }
  | { store: 'gift'; before: GiftCard }
  | { store: 'club'; before: ClubMember }
  | { store: 'bill'; before: FinBill }
  | { store: 'cardSale'; before: CardSale }
  /** With what it held on the day it was known of before, and the day since. */
  | { store: 'account'; before: FinAccount; held: number; knownOn: Day };

/** What a statement says that an account held at its end. */
export interface ClosingBalance {
  /** The last day. */
  end: Day | null;
  balance: number;
}

/** The columns of a layout that the person pointed out once. */
export interface ImportPreset extends Stamped {
  kind: ImportKind;
  signature: string;
  label?: string | null;
  mapping: ColumnMapping;
}

/** One sale of a card machine's report. */
export interface CardSale extends Stamped {
  provider: string;
  extId?: string | null;
  key: string;
  date: Day;
  gross: number;
  fee: number;
  /** What the provider pays out on `payoutDate`. */
  net: number;
  method: string;
  installments: number;
  payoutDate: Day;
  saleId?: string | null;
  batchId?: string | null;
  /** The entry of the bank credit that paid it out. */
  payoutTxId?: string | null;
}

/** Where a table has what; columns count from 0. A `type`, for it is stored as JSON. */
export type ColumnMapping = {
  /** The row that names the columns; -1 when none does. */
  header: number;
  date: number;
  /** The columns that make up the description, in order. */
  desc: number[];
  amount?: number;
  credit?: number;
  debit?: number;
  /** Says whether the amount came in or went out. */
  dc?: number;
  /** Name the currency of the amount before them. */
  currencies?: number[];
  id?: number;
  /** "2/10", where it has a column of its own. */
  part?: number;
  /** More columns that say what it was, which keys of lines don't hold. */
  more?: number[];
  /** Name who paid, and who was paid, where the description doesn't. */
  payer?: number;
  payee?: number;
  /** Card invoices write purchases as positive numbers. */
  invert?: boolean;
  /** Whether it happened. */
  status?: number;
  /** In statements what came on top of what went out. */
  fee?: number;
  // Only in reports of card machines:
  gross?: number;
  /** The amount of the instalment that a row pays, where `gross` is that of the whole sale. */
  grossOfPart?: number;
  net?: number;
  payout?: number;
  method?: number;
  installments?: number;
  time?: number;
};

/** One movement of a statement. */
export interface StatementLine {
  date: Day;
  /** In reais: above zero comes in, below goes out; never zero. */
  amount: number;
  description: string;
  /** The movement's own id in the file. */
  fitid?: string | null;
  /** Who paid or was paid, where the file says it apart. */
  counterpart?: string | null;
  /** "2/10" for the second instalment of ten. */
  installment?: string | null;
  /** Recognises the movement in a later file. */
  key: string;
}

/** What a reader makes of one file. */
export interface ParsedStatement {
  format: 'ofx' | 'csv' | 'xlsx' | 'pdf';
  bank: string | null;
  account?: string | null;
  rows: StatementLine[];
  /** For the person. */
  warnings: string[];
  /** What looks like a movement, but is none that could be written. */
  unread?: Unread[];
  closing?: ClosingBalance;
  /** A card invoice: its lines belong to a card, not to an account. */
  invoice?: boolean;
  /** Only of tables: all rows, kept for pointing out the columns. */
  table?: string[][];
  mapping?: ColumnMapping;
  signature?: string;
  needsMapping?: boolean;
  pdf?: PdfStatementInfo;
}

/** What a PDF says about itself. */
export interface PdfStatementInfo {
  kind: 'conta' | 'cartao';
  agency: string | null;
  account: string | null;
  holder: string | null;
  start: Day | null;
  end: Day | null;
  /** The closing balance, or an invoice's total. */
  balance: number | null;
  opening: number | null;
  /** Whether the movements add up; null when there is nothing to compare. */
  checked: boolean | null;
  diff: number | null;
  /** When an invoice is due. */
  due: Day | null;
  /** Whether the text was in the file or was recognised in its pictures. */
  source: 'texto' | 'ocr';
}

/** One sale in a card machine's report. */
export interface SalesRow {
  date: Day;
  time?: Time | null;
  gross: number;
  fee: number;
  net: number;
  payoutDate: Day;
  method: Extract<Method, 'pix' | 'debito' | 'credito' | 'dinheiro'>;
  methodLabel: string;
  installments: number;
  extId?: string | null;
  key: string;
  /** The app has its sale already: only the fee and the payout are new. */
  isTyped?: boolean;
  /** The visit that is still open and must be what was charged. */
  visitId?: string;
}

export interface ParsedSales {
  provider: string | null;
  rows: SalesRow[];
  /** How many cancelled sales were left out. */
  skipped: number;
  /** Rows without a day or an amount. */
  unread?: Unread[];
  warnings: string[];
  table: string[][];
  mapping?: ColumnMapping;
  signature?: string;
  needsMapping: boolean;
}
