import { roundCents } from '@/lib/format/money';

import { EDU_CONFIG, irRate } from './config';
import type { RatesSnapshot } from './rates';

/** What a monthly amount becomes, in reais. */
export interface SavingsSimulation {
  months: number;
  invested: number;
  poupanca: number;
  tesouro: number;
  /** At 100 % of the CDI. */
  cdb: number;
}

/** Null without an amount or without rates. The deposits are made at the start of each month. */
export function simulate(
  monthly: number,
  { selic, cdi, tr }: Pick<RatesSnapshot, 'selic' | 'cdi' | 'tr'>,
  months = 12,
): SavingsSimulation | null {
  if (!(monthly > 0) || selic === null || cdi === null) return null;
  const invested = monthly * months;
  const savings = savingsRate(selic) + (tr ?? 0) / 100;
  const free = (held: number) => monthly * (1 + savings) ** held;
  const taxed = (yearly: number) => (held: number) => {
    const gain = monthly * ((1 + monthlyRate(yearly)) ** held - 1);
    return monthly + gain * (1 - irRate(30 * held));
  };
  const total = (worth: (held: number) => number) =>
    Array.from({ length: months }, (_, place) => worth(place + 1)).reduce((sum, value) => sum + value, 0);

  return {
    months,
    invested: roundCents(invested),
    poupanca: roundCents(total(free)),
    tesouro: roundCents(total(taxed(selic)) - custody(invested, months)),
    cdb: roundCents(total(taxed(cdi))),
  };
}

const monthlyRate = (yearly: number): number => (1 + yearly / 100) ** (1 / 12) - 1;

const savingsRate = (selic: number): number =>
  selic > EDU_CONFIG.poupancaSelicCut ? 0.005 : monthlyRate(0.7 * selic);

/** On average, half of what is invested in the end lies there. */
const custody = (invested: number, months: number): number =>
  invested > EDU_CONFIG.b3FeeFreeUpTo ? ((invested / 2) * EDU_CONFIG.b3Fee * months) / 12 : 0;
