import { useLocalSearchParams } from 'expo-router';

import { ExpenseForm } from '@/components/negocio/despesa/ExpenseForm';
import { Screen, SkeletonList } from '@/components/ui';
import { useIsComing } from '@/lib/data/sync/syncState';
import { expenses } from '@/lib/negocio/stores';

export default function NovaDespesa() {
  const { id, nfe } = useLocalSearchParams<{ id?: string; nfe?: string }>();
  // Opened before its record was read, an edit would save a second expense.
  const { items, ready } = expenses.use();
  const isComing = useIsComing(items, id);
  if (ready && !isComing) return <ExpenseForm id={id} nfe={nfe} />;
  return (
    <Screen title="Despesa" back>
      <SkeletonList n={5} />
    </Screen>
  );
}
