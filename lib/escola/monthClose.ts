/*
 * Turns the plan of a closed month into a title, a body and a tip. The plan's `situation`, decided
 * in `buildPlan`, picks the wording; nothing is reckoned again here except the rounded percentage
 * of the reserve. The caller brings the formatter for amounts and the month's label.
 */
import { monthName, type Month } from '@/lib/format/months';

import type { MoneyPlan } from './buildPlan';
import { nothingLeft, shareOf } from './planText';

/** What the summary of a closed month says. */
export interface MonthCloseCopy {
  title: string;
  body: string;
  tip: string;
}

/** março de 2026 */
export const monthLabel = (month: Month): string =>
  `${monthName(month).toLowerCase()} de ${month.slice(0, 4)}`;

export function monthCloseCopy(
  plan: MoneyPlan,
  money: (amount: number) => string,
  label: string,
): MonthCloseCopy {
  const title = `Como ficou ${label}`;
  const left = `Em ${label} sobraram ${money(plan.leftover)}`;
  switch (plan.situation) {
    case 'sem_sobra': {
      const most = plan.topCats.length > 0 ? ` As maiores categorias foram ${plan.topCats.join(', ')}.` : '';
      return {
        title,
        body: plan.isEmpty
          ? `Em ${label} não há registros.`
          : `Em ${label} ${nothingLeft(plan, money)}.${most}`,
        tip: 'Olhar o mês que passou ajuda a planejar o próximo. A Escola do Dinheiro tem lições curtas sobre orçamento e reserva.',
      };
    }
    case 'divida': {
      // Without debt there is at least one late bill, or the situation would be another. With
      // both, only the amount of the debt is told.
      const owed =
        plan.debt > 0
          ? `${money(plan.debt)} em fatura vencida ou saldo negativo`
          : `${plan.lateBills} conta(s) atrasada(s)`;
      return {
        title,
        body: `${left}, e ainda havia ${owed}.`,
        tip: 'Juros de cartão vencido costumam passar de 100% ao ano. Muita gente usa a sobra primeiro para quitar ou negociar.',
      };
    }
    // Takes both 'reserva' and 'proximo', which differ only in the tip.
    default: {
      const share = `Separar ${shareOf(plan, 'disso')} seria cerca de ${money(plan.monthly)} no mês.`;
      return { title, body: `${left} (pessoal + negócio). ${share}`, tip: savingTip(plan, money) };
    }
  }
}

function savingTip(plan: MoneyPlan, money: (amount: number) => string): string {
  if (plan.situation === 'proximo') {
    return 'Com a reserva em dia, algumas pessoas comparam opções de renda fixa com liquidez e garantia.';
  }
  // `reservePct` is a part of 1: R$ 2.500 of R$ 7.500 gives 33. From 0.995 on it rounds to 100
  // although the target isn't reached.
  const reached = Math.round(plan.reservePct * 100);
  return `A reserva estava em cerca de ${reached}% da meta (${money(plan.reserveNow)} de ${money(plan.reserveTarget)}).`;
}
