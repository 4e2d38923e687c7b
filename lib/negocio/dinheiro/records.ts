import type { Package } from '@/lib/clientes/pacotes/records';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { Appointment } from '@/lib/data/records';
import type { AllLists } from '@/lib/data/stores';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import type { LiveEntry } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';
import { ALL_AREAS, type WorkArea } from '@/lib/theme/areas';

/** All that money is counted from. Lists of a locked area are empty. */
export interface MoneyRecords extends Pick<
  AllLists,
  'clients' | 'appointments' | 'packages' | 'gifts' | 'club' | 'sales' | 'expenses'
> {
  today: Day;
  /** Those in use on this phone. */
  areas: readonly WorkArea[];
  /** As `liveEntries` gives them. */
  txs: readonly LiveEntry[];
}

/** What there is until the records are read. */
export const noRecords = (today: Day): MoneyRecords => ({
  today,
  areas: ALL_AREAS,
  clients: [],
  appointments: [],
  packages: [],
  gifts: [],
  club: [],
  sales: [],
  txs: [],
  expenses: [],
});

/** Example visits are no money. */
export const withoutExamples = <Records extends Pick<MoneyRecords, 'appointments'>>(
  records: Records,
): Records => ({
  ...records,
  appointments: records.appointments.filter(({ sample }) => !sample),
});

/** Without what belongs to a locked area. Its entries were linked before: see `liveEntries`. */
export const openMoney = (records: MoneyRecords, locked: readonly WorkArea[]): MoneyRecords => ({
  ...records,
  ...(locked.includes('servicos') && {
    clients: [],
    appointments: [],
    packages: [],
    gifts: [],
    club: [],
    expenses: [],
  }),
  ...(locked.includes('loja') && { sales: [] }),
  ...(locked.includes('pessoal') && { txs: [] }),
});

/** What an amount stands for, and what opens when its row is pressed. */
export type Source =
  | { kind: 'visit'; record: Appointment }
  | { kind: 'package'; record: Package }
  | { kind: 'gift'; record: GiftCard }
  /** One month of a member. */
  | { kind: 'club'; record: ClubMember; month: Month }
  | { kind: 'sale'; record: Sale }
  | { kind: 'entry'; record: FinTransaction };

/** One amount on the day on which it counts, in reais and above zero. */
export type MoneyRow = Source & {
  date: Day;
  amount: number;
  /** Who paid or is to pay, where that is a client. */
  clientId: string | null;
};
export type MoneyKind = MoneyRow['kind'];

export interface Amounts {
  rows: MoneyRow[];
  total: number;
}

/** Rows without an amount say nothing. */
export function amounts(rows: readonly MoneyRow[]): Amounts {
  const shown = rows.filter(({ amount }) => amount > 0);
  return { rows: shown, total: totalOf(shown) };
}

export const totalOf = (rows: readonly MoneyRow[]): number => sum(rows.map(({ amount }) => amount));
