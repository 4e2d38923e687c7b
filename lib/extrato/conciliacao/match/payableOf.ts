import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { Appointment } from '@/lib/data/records/index';
import { iso, type Day } from '@/lib/format/dates';
import { monthLabel } from '@/lib/format/months';
import type { MoneyRow } from '@/lib/negocio/dinheiro/records';
import { paymentOf, type Payment } from '@/lib/negocio/receber/settle';
import type { Debt } from '@/lib/negocio/receber/waysToPay';

import type { ImportContext, PreviewLine } from '../records';

/** Where it is looked for. */
export type PayableRecords = Pick<
  ImportContext,
  'appointments' | 'clients' | 'sales' | 'packages' | 'gifts' | 'club' | 'cardSales' | 'txs' | 'today'
>;

/** Money of the business that a line of a statement may be. */
export interface Payable extends Debt {
  kind: Payment['kind'];
  id: string;
  /** As the line will say it, and shorter for a row with its day. */
  label: string;
  title: string;
  /** The client, where the title doesn't say it. */
  whose?: string;
  /** What the line pays; nothing where that was noted already and only the link to its line is missing. */
  pays: Payment[];
  /** All that it shows, where several were noted that came in one sum. */
  shows?: string[];
  isReceived: boolean;
  /** "R$ 300,00 de R$ 600,00", where the money is a part of it. */
  part?: string;
  /** A deposit, which a visit has beside the rest of its price. */
  isDeposit: boolean;
  /** Of a deposit, the day of its visit: until then it may come. */
  visitOn?: Day;
  /** Paid by Pix at the counter, where nobody asks for a name. */
  isNameless: boolean;
}

/** Names it in the `matchRef` of its line. */
export const refOf = ({ kind, id }: Pick<Payable, 'kind' | 'id'>): string => `${kind}:${id}`;

/** What a line is that brought money of the business. */
export const earned = ({ kind }: Pick<Payable, 'kind'>) =>
  ({
    type: 'receita',
    category: kind === 'sale' ? 'Vendas' : 'Serviços',
    scope: 'negocio',
  }) satisfies Partial<PreviewLine>;

/** An amount that came or is to come, as a line of a statement may settle it. */
export const payableOf = (row: MoneyRow, name: string, isReceived = false): Payable => ({
  ...paymentOf(row),
  pays: isReceived ? [] : [paymentOf(row, row.amount)],
  amount: row.amount,
  date: row.date,
  clientId: row.clientId ?? (row.kind === 'gift' && row.record.buyer ? buyerId(row.record) : null),
  ...textsOf(row, name),
  isReceived,
  isDeposit: false,
  isNameless: row.kind === 'sale' && row.record.method === 'pix',
});

/** It comes some time between the booking and the visit. */
export const depositOf = (visit: Appointment, name: string, isReceived = false): Payable => ({
  kind: 'appt',
  id: visit.id,
  pays: isReceived ? [] : [{ kind: 'appt', id: visit.id, isDeposit: true }],
  amount: visit.deposit ?? 0,
  date: visit.depositReportedAt?.slice(0, 10) ?? iso(new Date(visit.createdAt)),
  clientId: visit.clientId,
  ...visitTexts('Sinal', visit, name),
  isReceived,
  isDeposit: true,
  visitOn: visit.date,
  isNameless: false,
});

/** Stands for a buyer who is no client. */
export const buyerId = ({ id }: GiftCard): string => `buyer:${id}`;

function textsOf(row: MoneyRow, name: string): Pick<Payable, 'label' | 'title' | 'whose'> {
  const whose = name || 'cliente';
  const same = (text: string) => ({ label: text, title: text });
  switch (row.kind) {
    case 'visit':
      return visitTexts('Recebimento', row.record, name);
    case 'package':
      return same(`Pacote de ${whose} · ${row.record.name}`);
    case 'gift':
      return same(`Vale-presente de ${row.record.buyer || whose}`);
    case 'club':
      return same(`Clube de ${whose} · ${monthLabel(row.month)}`);
    case 'sale': {
      const { note, number, paid } = row.record;
      const what = note?.startsWith('Cobrança Pix') ? note : paid ? 'Venda' : 'Venda fiado';
      const title = `${what} nº ${number}`;
      return { title, whose: name, label: name ? `${title} · ${name}` : title };
    }
    case 'entry':
      return same(row.record.description);
  }
}

const visitTexts = (what: string, { service }: Appointment, name: string) => ({
  label: `${what} de ${name || 'cliente'} · ${service}`,
  title: `${name || 'Cliente'} · ${service}`,
});
