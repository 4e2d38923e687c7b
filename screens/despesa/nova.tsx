import { Redirect, useLocalSearchParams } from 'expo-router';

import { ExpenseForm } from '@/components/negocio/despesa/ExpenseForm';
import { Screen, SkeletonList } from '@/components/ui';
import { useIsComing } from '@/lib/data/sync/syncState';
import { expenses } from '@/lib/negocio/stores';
import { enabledAreas, runsBusiness } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

export default function NovaDespesa() {
  const { id, nfe } = useLocalSearchParams<{ id?: string; nfe?: string }>();
  // Opened before its record was read, an edit would save a second expense.
  const { items, ready } = expenses.use();
  const isComing = useIsComing(items, id);
  const { prefs } = useTheme();
  // A household's own money: as the loss of a business, nobody would see it again.
  if (!id && !runsBusiness(enabledAreas(prefs))) {
    return <Redirect href="/pessoal/lancamento/novo?tipo=despesa" />;
  }
  if (ready && !isComing) return <ExpenseForm id={id} nfe={nfe} />;
  return (
    <Screen title="Despesa" back>
      <SkeletonList n={5} />
    </Screen>
  );
}
