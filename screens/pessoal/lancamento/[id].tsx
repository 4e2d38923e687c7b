/*
 * Guards the entry form behind loading and the area lock. Until the entry may be opened, a
 * skeleton or the PIN request shows; after that the form stays, whatever the lock does.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { AskPin } from '@/components/conta/bloqueio/AskPin';
import { EntryForm } from '@/components/pessoal/lancamento/EntryForm';
import { Screen, SkeletonList } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useIsComing } from '@/lib/data/sync/syncState';
import type { EntryPrefill } from '@/lib/pessoal/lancamento/entryForm';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { accounts, budgets, cards, txs } from '@/lib/pessoal/stores';
import { BUSINESS_AREAS } from '@/lib/theme/areas';

export default function LancamentoForm() {
  // Whatever the route carries besides id becomes the prefill.
  const { id, ...prefill } = useLocalSearchParams<{ id: string } & EntryPrefill>();
  const { items } = txs.use();
  const stores = [usePessoal(), accounts.use(), cards.use(), budgets.use()];
  // Opened before its entry was read, an edit would save a second one.
  const isReady = [...stores.map(({ ready }) => ready), !useIsComing(items, id)].every(Boolean);
  // Only existing entries can match, so a new one is not held back by a lock.
  const isOfBusiness = items.some((entry) => entry.id === id && entry.scope === 'negocio');
  const isLocked = BUSINESS_AREAS.some(useAreaLock().isLocked) && isOfBusiness;
  // Nobody loses what they are typing because an area is locked again meanwhile.
  const [opened, open] = useState('');
  // Sets state during render, which React allows for the same component; the comparison with id
  // stops it from looping. Another id goes through the checks again.
  if (isReady && !isLocked && opened !== id) open(id);
  if (opened === id) return <EntryForm key={id} id={id} prefill={prefill} />;
  return (
    <Screen title={id === 'novo' ? 'Novo lançamento' : 'Editar lançamento'} back>
      {isReady ? <AskPin title="Lançamento do negócio" areas={BUSINESS_AREAS} /> : <SkeletonList n={5} />}
    </Screen>
  );
}
