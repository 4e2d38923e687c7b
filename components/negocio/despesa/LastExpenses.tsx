/*
 * Shows the latest expenses under the form, page by page, unless the 'servicos' area is enabled or
 * there are none.
 */
import { ShowMore, usePaged } from '@/components/ui';
import { compare } from '@/lib/format/compare';
import { useToday } from '@/lib/format/useNow';
import { expenses } from '@/lib/negocio/stores';
import { enabledAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ExpensesPanel } from '../financeiro/ExpensesPanel';

const SHOWN = 10;

/** Where "Financeiro" is not in use, no other screen lists them. */
export function LastExpenses() {
  const today = useToday();
  const { prefs } = useTheme();
  // Sorting works in place, so the store's items are copied first. Swapping `b` and `a` puts the
  // newest date on top.
  const latest = [...expenses.use().items].sort((a, b) => compare(b.date, a.date));
  const { shown, rest } = usePaged(latest, SHOWN);
  // Stands below the hooks, which have to run in the same order on each render.
  if (latest.length === 0 || enabledAreas(prefs).includes('servicos')) return null;
  return (
    <>
      <ExpensesPanel title="Últimas despesas" list={shown} today={today} />
      <ShowMore {...rest} noun="despesas" />
    </>
  );
}
