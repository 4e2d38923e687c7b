import { brl } from '@/lib/format/money';
import { effectiveMeiLimit, limitAdvice } from '@/lib/pessoal/mei/limit';
import { meiLimitStatus, meiRevenue } from '@/lib/pessoal/mei/revenue';

import { has } from '../language/query';
import { moneyOf } from '../measures';
import type { AssistantIntent } from '../records';

/** The limit of a year's revenue, which is neither a budget nor the monthly tax. */
export const limiteMei: AssistantIntent = {
  id: 'limite_mei',
  title: 'Quanto falta para o limite do MEI?',
  area: 'negocio',
  score: (q) => (/\bmei\b/.test(q.text) && has(q, 'orcamento', 'estourei') ? 9 : 0),
  answer({ d }) {
    const year = d.today.slice(0, 4);
    const limit = effectiveMeiLimit(d.settings?.meiLimit, Number(year));
    const status = meiLimitStatus(meiRevenue(moneyOf(d), year).total, limit, d.today);
    const left = status.level === 'ok' ? `: faltam ${brl(status.left)}` : '';
    return {
      q: `Limite do MEI em ${year}`,
      a: `Você faturou ${brl(status.total)} de ${brl(limit)}${left}. ${limitAdvice(status, brl)}`,
      tone: status.level === 'ok' ? 'good' : status.level === 'atencao' ? 'warn' : 'bad',
      href: '/pessoal/mei',
      cta: 'Ver MEI',
    };
  },
  next: ['Quanto faturei este mês?', 'Qual foi o lucro das vendas?'],
};
