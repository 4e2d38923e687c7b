import { useLocalSearchParams } from 'expo-router';

import { EntryForm } from '@/components/pessoal/lancamento/EntryForm';
import { Screen, SkeletonList } from '@/components/ui';
import { useIsComing } from '@/lib/data/sync/syncState';
import type { EntryPrefill } from '@/lib/pessoal/lancamento/entryForm';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { accounts, budgets, cards, txs } from '@/lib/pessoal/stores';

export default function LancamentoForm() {
  const { id, ...prefill } = useLocalSearchParams<{ id: string } & EntryPrefill>();
  const stores = [usePessoal(), accounts.use(), cards.use(), budgets.use()];
  const isComing = useIsComing(txs.use().items, id);
  // Opened before its entry was read, an edit would save a second one.
  if (stores.every(({ ready }) => ready) && !isComing) {
    return <EntryForm key={id} id={id} prefill={prefill} />;
  }
  return (
    <Screen title={id === 'novo' ? 'Novo lançamento' : 'Editar lançamento'} back>
      <SkeletonList n={5} />
    </Screen>
  );
}
