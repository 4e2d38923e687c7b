import type { Client } from '@/lib/data/records';
import { fmtBR, type Day } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import type { MoneyRow } from '@/lib/negocio/dinheiro/records';
import { nameOf, refOf, whatOf } from '@/lib/negocio/dinheiro/rowText';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import type { Profile } from '@/lib/perfil/records';

import { pixFor } from './appointmentPix';
import { stageLabel, stageTemplate, type DunningStage } from './dunning';

/** What is asked for with one message: an amount, or all open months of a member of the club. */
export interface Charge {
  id: string;
  /** The oldest one. */
  row: MoneyRow;
  /** What "Recebi" pays. */
  rows: readonly MoneyRow[];
  /** What is left of all of it, and what it had cost, in reais. */
  amount: number;
  price: number;
  /** What all of it is for. */
  what: string;
  /** Since when. */
  date: Day;
}

/** In the order of the debts. */
export function chargesOf(debts: readonly MoneyRow[]): Charge[] {
  const together = new Map<string, [MoneyRow, ...MoneyRow[]]>();
  for (const row of debts) {
    const id = row.kind === 'club' ? `club:${row.record.id}` : refOf(row);
    const before = together.get(id);
    if (before) before.push(row);
    else together.set(id, [row]);
  }
  return [...together].map(([id, rows]) => {
    const [row] = rows;
    const amount = sum(rows.map((one) => one.amount));
    return { id, row, rows, amount, price: priceOf(row) ?? amount, what: whatOfAll(rows), date: row.date };
  });
}

/** Only what can be paid in parts has one. */
function priceOf({ kind, record }: MoneyRow): number | null {
  if (kind === 'visit') return record.value;
  if (kind === 'sale') return record.total;
  return kind === 'package' ? record.price : null;
}

const whatOfAll = ([row, ...more]: [MoneyRow, ...MoneyRow[]]): string =>
  row.kind === 'club' && more.length > 0 ? `${row.record.planName} · ${more.length + 1} meses` : whatOf(row);

/** Asks for the money, as the message sheet takes it. A gift card is asked for from its buyer, never from who gets it. */
export function chargeMessage(
  { row, amount, what }: Charge,
  stage: DunningStage,
  clientById: (id: string) => Client | undefined,
  profile: Profile,
) {
  const client = clientById(row.clientId ?? '');
  const name = nameOf(row, clientById, '');
  const { templates, pix } = profile;
  const text = fillTemplate(
    stageTemplate(stage, templates.cobranca),
    { name, service: what, avgValue: amount },
    null,
    profile,
    pixFor(pix, amount, row.record.id) ?? '',
    { valor: brl(amount), data: fmtBR(row.date) },
  );
  const title = stage === 'gentil' ? 'Lembrete de cobrança' : `Cobrança · ${stageLabel(stage)}`;
  return { title, name, phone: client?.phone ?? '', text };
}
