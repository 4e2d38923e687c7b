/*
 * Shows up to three budgets of the current month with what is spent and the limit, or a hint if
 * there are none. budgetUsage does the sums and UseRow draws each result.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';

import { Panel, T } from '@/components/ui';
import { useLists } from '@/lib/data/stores';
import { monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { budgetUsage } from '@/lib/pessoal/budgets';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { budgetColor } from '../levelColors';

import { UseRow } from './UseRow';

const SHOWN = 3;

/** The budgets of which most is spent. */
export function BudgetsPanel() {
  const { push } = useRouter();
  const { c } = useTheme();
  const { budgets, txs } = useLists('budgets', 'txs');
  const month = monthOf(useToday());
  const money = useMoney();
  // Nothing is sorted here: the cut relies on budgetUsage putting the fullest first. The month is
  // a dependency, so the figures move on when a new month begins.
  const fullest = useMemo(() => budgetUsage(budgets, txs, month).slice(0, SHOWN), [budgets, txs, month]);
  // A budget counts as over only above 100 percent: 400 spent of 400 keeps the normal tone.
  return (
    <Panel
      title="Orçamento do mês"
      action={budgets.length > 0 ? 'Ver tudo' : 'Criar'}
      onAction={() => push('/pessoal/orcamento')}
    >
      {fullest.map(({ budget, spent, pct }) => (
        <UseRow
          key={budget.id}
          name={budget.category}
          state={`${money(spent)} de ${money(budget.amount)}`}
          isOver={pct > 100}
          pct={pct}
          color={budgetColor(c, pct)}
        />
      ))}
      {budgets.length === 0 && (
        <T size={14} tone="muted">
          Defina limites por categoria (mercado, lazer…) e acompanhe quanto ainda pode gastar.
        </T>
      )}
    </Panel>
  );
}
