import { useLocalSearchParams } from 'expo-router';

import { EntryForm } from '@/components/pessoal/lancamento/EntryForm';
import { Screen, SkeletonList } from '@/components/ui';
import type { EntryPrefill } from '@/lib/pessoal/lancamento/entryForm';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { accounts, budgets, cards } from '@/lib/pessoal/stores';

export default function LancamentoForm() {
  const { id, ...prefill } = useLocalSearchParams<{ id: string } & EntryPrefill>();
  const stores = [usePessoal(), accounts.use(), cards.use(), budgets.use()];
  // Opened before its entry was read, an edit would save a second one.
  if (stores.every(({ ready }) => ready)) return <EntryForm key={id} id={id} prefill={prefill} />;
  return (
    <Screen title={id === 'novo' ? 'Novo lançamento' : 'Editar lançamento'} back>
      <SkeletonList n={5} />
    </Screen>
  );
}
