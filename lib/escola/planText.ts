/*
 * Turns a finished plan into Portuguese sentences, without doing any judging itself.
 * `planHeadline` and `planBody` both branch on the plan's `situation`, and the amounts pass
 * through the `money` formatter that the caller hands in. `nothingLeft` and `shareOf` give
 * fragments without a capital or a full stop, so that other texts can build their own sentences
 * around them.
 */
import { roundCents } from '@/lib/format/money';

import type { MoneyPlan } from './buildPlan';
import type { SavingsSimulation } from './simulate';

type Money = (amount: number) => string;

/**
 * The empty month comes first, since its leftover of 0 would otherwise read as a result. A month
 * that is still early gets "Até hoje", unless something is left: then the fragment already speaks
 * of the earlier months, and "Este mês" fits.
 */
export function planHeadline(plan: MoneyPlan, money: Money): string {
  switch (plan.situation) {
    case 'sem_sobra':
      if (plan.isEmpty) return 'Este mês ainda não tem registros.';
      if (!plan.isEarly || plan.leftover > 0) return `Este mês ${nothingLeft(plan, money)}.`;
      return `Até hoje, ${plan.leftover === 0 ? 'entrou tanto quanto saiu' : nothingLeft(plan, money)}.`;
    case 'divida':
      // With a debt of 0 the situation comes from late bills alone, so their number is told in
      // place of an amount.
      return plan.debt > 0
        ? `Você tem ${money(plan.debt)} em fatura vencida ou saldo negativo.`
        : `Você tem ${plan.lateBills} conta(s) atrasada(s).`;
    default:
      return `Sobraram ${money(plan.leftover)} no mês (pessoal + negócio).`;
  }
}

export function planBody(plan: MoneyPlan, money: Money, simulation?: SavingsSimulation | null): string {
  switch (plan.situation) {
    case 'sem_sobra':
      if (plan.isEmpty) return 'Lance o que entra e o que sai: aqui aparece quanto dá para guardar.';
      return (
        'Acontece, principalmente com quem tem renda que varia. Antes de pensar em guardar, o primeiro passo é ver ' +
        `onde o dinheiro foi${plan.topCats.length > 0 ? `: as maiores categorias foram ${plan.topCats.join(', ')}` : ''}.`
      );
    case 'divida':
      return (
        'Juros de cartão vencido e cheque especial costumam passar de 100% ao ano, mais do que qualquer investimento ' +
        'comum rende. Por isso, muita gente usa a sobra primeiro para quitar ou negociar.'
      );
    default: {
      // Plain deposits without interest: 10 a month gives 120. Rounding comes after the
      // multiplication, to keep fractions of a cent out of the text.
      const saved = `Se você separar ${shareOf(plan, 'disso')} (${money(plan.monthly)}) todo mês, em 12 meses teria guardado ${money(roundCents(plan.monthly * 12))}`;
      // `simulate` gives null without an amount or a needed rate; the text then ends after the sum
      // of the deposits.
      return simulation ? `${saved}. ${outcome(simulation, money)}` : `${saved}.`;
    }
  }
}

/** What is to be saved, in percent: of the leftover, or of the mean before it where the plan goes by that. */
export const shareOf = ({ pct, base, leftover }: MoneyPlan, ofLeftover: 'disso' | 'da sobra'): string =>
  `${pct}% ${base < leftover ? 'da média dos meses anteriores' : ofLeftover}`;

/** What goes on from "Este mês" or "Em março de 2026". */
export function nothingLeft({ leftover }: MoneyPlan, money: Money): string {
  // The sign is turned, because the words already say that more went out: -140 becomes R$ 140,00.
  if (leftover < 0) return `saiu ${money(-leftover)} a mais do que entrou`;
  if (leftover === 0) return 'não sobrou nada';
  // The plan of an irregular income goes by the months before, too.
  return `sobraram ${money(leftover)}, mas não sobrou nada na média dos meses anteriores`;
}

const outcome = ({ tesouro, cdb, poupanca }: SavingsSimulation, money: Money): string =>
  `Na simulação, com as taxas de hoje, isso ficaria perto de ${money(tesouro)} no Tesouro Selic, ${money(cdb)} num CDB ` +
  `de 100% do CDI e ${money(poupanca)} na poupança.`;
