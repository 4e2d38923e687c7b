/*
 * Lists the group classes, newest first, each as a panel that unfolds, and opens a sheet to create
 * another. Mounting asks for a sync once, and the list is redrawn from the store as the items
 * change.
 */
import { useEffect, useState } from 'react';

import { ClassPanel } from '@/components/agenda/turmas/ClassPanel';
import { NewClass } from '@/components/agenda/turmas/NewClass';
import { Button, EmptyState, Screen, SkeletonList } from '@/components/ui';
import { classGroups } from '@/lib/agenda/turmas/stores';
import { requestSync } from '@/lib/data/sync/syncers';

export default function Turmas() {
  const { items, ready } = classGroups.use();
  // A single id, so at most one panel is open: opening another closes the first, and pressing the
  // open one sets null. A class just created passes its id here and opens at once.
  const [openId, setOpenId] = useState<string | null>(null);
  const [isAdding, setAdding] = useState(false);
  // Clients may have booked a minute ago.
  useEffect(requestSync, []);
  const add = () => setAdding(true);
  // Sorts a copy, because sort() reorders in place and would otherwise change the array that
  // belongs to the store.
  const newestFirst = [...items].sort((a, b) => b.createdAt - a.createdAt);
  return (
    <Screen
      title="Turmas"
      subtitle="Aulas em grupo com vagas"
      back
      right={<Button small icon="add" label="Nova" onPress={add} />}
    >
      {!ready && <SkeletonList />}
      {ready && items.length === 0 && (
        <EmptyState
          icon="people-outline"
          title="Nenhuma turma"
          text="Crie uma turma (pilates, yoga, curso…), defina as vagas e inscreva clientes. Quando lotar, a lista de espera é automática."
          action={<Button small label="Criar turma" onPress={add} />}
        />
      )}
      {newestFirst.map((group) => (
        <ClassPanel
          key={group.id}
          group={group}
          isOpen={group.id === openId}
          onToggle={() => setOpenId(group.id === openId ? null : group.id)}
        />
      ))}
      {ready && <NewClass visible={isAdding} onClose={() => setAdding(false)} onCreated={setOpenId} />}
    </Screen>
  );
}
