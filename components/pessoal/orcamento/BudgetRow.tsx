/*
 * Shows a category's limit in three layers: its name with what is left, a bar, and the amounts
 * with a button to edit. The figures come ready in `use`; nothing is added up here, only worded
 * and coloured.
 */
import { View } from 'react-native';

import { Button, Ends, ProgressBar, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { BudgetUse } from '@/lib/pessoal/budgets';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { budgetColor } from '../levelColors';

/** One category's limit, and how much of it a month has used. */
export function BudgetRow({ use, onEdit }: { use: BudgetUse; onEdit: () => void }) {
  // `left` falls below zero once the limit is passed. With `left` -50 and `pct` 125 the row says
  // "Passou" with 50, its sign turned, in the danger tone, and the bar gets 1.25. At exactly 100%
  // with 0 left it still says "Resta", in the muted tone.
  const { budget, spent, left, pct } = use;
  const { category, amount } = budget;
  const { c, sp } = useTheme();
  const money = useMoney();
  return (
    <View style={{ gap: sp(6), paddingVertical: sp(8) }}>
      <Ends
        end={
          <T size={14} tone={pct > 100 ? 'danger' : 'muted'}>
            {left >= 0 ? `Resta ${money(left)}` : `Passou ${money(-left)}`}
          </T>
        }
      >
        <T weight="700">{category}</T>
      </Ends>
      <ProgressBar value={pct / 100} color={budgetColor(c, pct)} label={`${category}: ${pct}%`} />
      <Ends
        end={
          <Button
            small
            variant="ghost"
            label="Editar"
            accessibilityLabel={`Editar limite de ${category}`}
            onPress={onEdit}
          />
        }
        style={{ alignItems: 'center' }}
      >
        <T size={13} tone="muted">
          {`${money(spent)} de ${money(amount)} · ${pct}%`}
        </T>
      </Ends>
    </View>
  );
}
