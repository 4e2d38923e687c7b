import type { Package } from '@/lib/clientes/pacotes/records';
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment } from '@/lib/data/records';
import type { Sale } from '@/lib/loja/records';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { MapperField } from '../columnChips';
import type { ColumnChoice } from '../columnChoice';
import type { CardSale, ColumnMapping, ParsedSales, SalesRow } from '../records';

import { wholeSaleKey } from './applySalesMapping';
import { NO_PROVIDER } from './providers';
import { typedSales } from './typedSales';

/** A sale of the report as it would be imported. */
export interface SalesLine extends SalesRow {
  /** Imported before, or like a sale that was typed into the shop. */
  dup: 'repetida' | 'parecida' | null;
  include: boolean;
}

/** What the sales of a report are compared with. */
interface Known {
  /** The sales of earlier reports, and whose machine this one is of. */
  cardSales: readonly CardSale[];
  provider: string | null;
  sales: readonly Sale[];
  appointments: readonly Appointment[];
  packages?: readonly Package[];
  txs?: readonly FinTransaction[];
  /**
   * Whether the report's sales become sales of the shop, which would then hold a similar one twice. Until the person has
   * said so, `bringsSales` does.
   */
  asSales?: boolean;
  /** The marks that the person set, by key. */
  marks: ReadonlyMap<string, boolean>;
}

export function salesLines(rows: readonly SalesRow[], known: Known): SalesLine[] {
  const isKnown = knownSales(known);
  const typed = typedSales(
    known,
    rows.filter((row) => !isKnown(row)),
  );
  const found = rows.map((row) => {
    const dup = typed.has(row) ? ('parecida' as const) : isKnown(row) ? ('repetida' as const) : null;
    return { ...row, dup, visitId: typed.get(row) };
  });
  const { asSales = bringsSales(found), marks } = known;
  return found.map((row) => ({
    ...row,
    include: marks.get(row.key) ?? (row.dup === null || (row.dup === 'parecida' && !asSales)),
  }));
}

/** Whether the shop lacks any of them. Who has typed them all still wants to know what the machine kept. */
export const bringsSales = (lines: readonly Pick<SalesLine, 'dup'>[]): boolean =>
  lines.some(({ dup }) => dup === null);

/** What is written: of a sale that the shop has already, its fee and its payout alone, or this money would come in once more. */
export const broughtBy = (lines: readonly SalesLine[], asSales: boolean): SalesRow[] =>
  lines.flatMap((line) => {
    const isTyped = !line.include && line.dup === 'parecida' && asSales;
    return line.include || isTyped ? { ...line, isTyped } : [];
  });

/**
 * A provider has one report of sales and one of what it pays, in which a sale may stand once for each instalment. One that
 * came whole has all its instalments; of one that came by instalments another may be new. An earlier import may have taken
 * the report for another provider's: its sales have other keys, but the same code, day and amount.
 */
function knownSales({ cardSales, provider }: Known): (row: SalesRow) => boolean {
  const keys = new Set(cardSales.map(({ key }) => key));
  const byCode = groupBy(cardSales, ({ extId }) => extId);
  return ({ key, extId, date, gross, payoutDate }) => {
    if (keys.has(key) || !extId) return keys.has(key);
    const whole = wholeSaleKey(provider, extId);
    const isWhole = key === whole;
    const isSame = (sale: CardSale): boolean =>
      sale.provider === (provider ?? NO_PROVIDER)
        ? isWhole
        : sale.date === date && sale.gross === gross && (isWhole || sale.payoutDate === payoutDate);
    return keys.has(whole) || (byCode.get(extId) ?? []).some(isSame);
  };
}

export const SALES_FIELDS: readonly MapperField[] = [
  { key: 'date', label: 'Data da venda', required: true },
  { key: 'gross', label: 'Valor bruto' },
  { key: 'fee', label: 'Taxa' },
  { key: 'net', label: 'Valor líquido' },
  { key: 'payout', label: 'Data do repasse/recebimento' },
  { key: 'method', label: 'Forma de pagamento (Pix, débito, crédito)' },
  { key: 'installments', label: 'Parcelas' },
  { key: 'status', label: 'Status (para ignorar canceladas)' },
  { key: 'id', label: 'Código da venda' },
];

export function firstSalesChoice({ mapping }: ParsedSales): ColumnChoice {
  const { header = 0, ...columns } = mapping ?? {};
  return { header, columns };
}

/** Null while the date is missing, or both amounts. */
export function salesMappingOf({ header, columns }: ColumnChoice): ColumnMapping | null {
  const { date, gross, net } = columns;
  if (date === undefined || (gross ?? net) === undefined) return null;
  return { ...columns, header, date, desc: [] };
}
