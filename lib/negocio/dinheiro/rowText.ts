import { chargedFor } from '@/lib/cobrancas/noShowFee';
import type { Client } from '@/lib/data/records';
import { brl } from '@/lib/format/money';
import { monthLabel } from '@/lib/format/months';

import type { MoneyRow, Source } from './records';

/** What an amount is for, in a few words. */
export function whatOf(row: MoneyRow): string {
  switch (row.kind) {
    case 'visit':
      return chargedFor(row.record);
    case 'package':
      return row.record.name;
    case 'gift':
      return 'Vale-presente';
    case 'club':
      return `${row.record.planName} · ${monthLabel(row.month)}`;
    case 'sale':
      return `Venda nº ${row.record.number}`;
    case 'entry':
      return row.record.description;
  }
}

/** "R$ 90,00 de R$ 140,00" for a part of a price, else the price. */
export const partText = (part: number, price: number, money: (amount: number) => string = brl): string =>
  part > 0 && part < price ? `${money(part)} de ${money(price)}` : money(price);

/** Whom it is of. */
export function nameOf(
  row: MoneyRow,
  clientById: (id: string) => Pick<Client, 'name'> | undefined,
  unknown = row.clientId ? 'Cliente removido' : namelessOf(row),
): string {
  const client = row.clientId ? clientById(row.clientId) : undefined;
  return client?.name ?? ((row.kind === 'gift' && row.record.buyer) || unknown);
}

/** A sale to nobody known says what it was: "Cobrança Pix · Escova". */
const namelessOf = (row: MoneyRow): string =>
  row.kind === 'sale' ? row.record.note?.split(':')[0] || 'Venda' : 'Sem nome';

/** Names a row among all others, also as the `matchRef` of a bank line that paid it. */
export function refOf(row: Source): string {
  const { kind, record } = row;
  if (kind === 'club') return `club:${record.id}:${row.month}`;
  return `${kind === 'visit' ? 'appt' : kind}:${record.id}`;
}

/** Where it opens. */
export function hrefOf({ kind, record, clientId }: MoneyRow) {
  switch (kind) {
    case 'visit':
      return { pathname: '/agendamento/[id]', params: { id: record.id } } as const;
    case 'gift':
      return '/vale-presente' as const;
    case 'sale':
      return { pathname: '/venda/[id]', params: { id: record.id } } as const;
    case 'entry':
      return { pathname: '/pessoal/lancamento/[id]', params: { id: record.id } } as const;
    case 'club':
      return '/clube' as const;
    case 'package':
      return { pathname: '/cliente/[id]', params: { id: clientId ?? '' } } as const;
  }
}

/** Day and time, to sort by; what has no time comes first on its day. */
export const momentOf = (row: MoneyRow): string =>
  row.date + (row.kind === 'visit' || row.kind === 'sale' ? row.record.time : '');
