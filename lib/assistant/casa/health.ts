/*
 * Sums up the month in three checks: income against spending, overdue payments and budgets over
 * their limit. Each check gives one phrase for the answer and one flag, and the number of raised
 * flags picks tone and verdict. The constants below the intent are read only when answer runs, by
 * which time the module has loaded.
 */
import { addDays } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { toPayUntil } from '@/lib/pessoal/invoicesToPay';

import { list } from '../language/list';
import { has, holds } from '../language/query';
import { expenseSum, monthToDate, ownIncome } from '../measures';
import type { AssistantContext, AssistantIntent } from '../records';

import { budgetsInUse, isOver } from './plans';

const HOW_ARE_MY_FINANCES = /minha situacao|como (estao|esta|vao|anda|andam) (as )?(minhas )?financas/;

export const health: AssistantIntent = {
  id: 'saude',
  title: 'Como está minha saúde financeira?',
  area: 'casa',
  score: (query) =>
    (has(query, 'saude') && !holds(query, 'fiscal') && holds(query, 'financ', 'dinheiro', 'nota', 'como')
      ? 4
      : 0) + (HOW_ARE_MY_FINANCES.test(query.s) ? 4 : 0),
  answer({ d }) {
    const month = monthToDate(d.today);
    const isShort = ownIncome(d, month) < expenseSum({ ...d, expenses: NONE }, month);
    // Asks up to yesterday, so what is due today is not late yet.
    const late = toPayUntil(d, addDays(d.today, -1)).length;
    const over = budgetsInUse(d).filter(isOver).length;
    const points = [
      isShort ? 'gastos acima das entradas' : 'gastos abaixo das entradas',
      late ? counted(late, 'conta atrasada', 'contas atrasadas') : 'contas em dia',
      over ? counted(over, 'orçamento estourado', 'orçamentos estourados') : 'orçamento sob controle',
    ];
    const flags = [isShort, late > 0, over > 0].filter(Boolean).length;
    // The count of flags is the index: 0 is good, 1 warns, and 2 or 3 run past the end of VERDICTS
    // and fall back to BAD. One late bill in an otherwise good month gives 1, so "warn".
    const { tone, verdict } = VERDICTS[flags] ?? BAD;
    const a = `Este mês: ${list(points, 3)}. ${verdict}`;
    return { q: 'Saúde financeira', a, tone, href: '/pessoal', cta: 'Ver resumo' };
  },
  next: ['Quanto posso gastar por semana?', 'Tenho conta atrasada?'],
};

/** The costs of the business are paid by its visits, which are no entries either. */
const NONE: AssistantContext['expenses'] = [];

const VERDICTS = [
  { tone: 'good', verdict: 'Está ótimo, continue assim.' },
  { tone: 'warn', verdict: 'Quase lá: resolva o ponto em atenção.' },
] as const;
const BAD = { tone: 'bad', verdict: 'Atenção: comece pelas contas atrasadas.' } as const;
