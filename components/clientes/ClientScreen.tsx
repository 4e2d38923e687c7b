import { useLocalSearchParams } from 'expo-router';
import type { ReactNode } from 'react';

import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';

type Props = {
  title: string;
  /** Without the client. */ shortTitle?: string;
  children: (client: Client) => ReactNode;
};

/** A screen of its own for something of one client, whom its address names. */
export function ClientScreen({ title, shortTitle = title, children }: Props) {
  const { id } = useLocalSearchParams<{ id: string }>();
  const { clientById, ready } = useData();
  const client = clientById(id);
  if (!client) {
    return (
      <Screen title={shortTitle} back>
        {ready ? <EmptyState icon="person-outline" title="Cliente não encontrado" /> : <SkeletonList />}
      </Screen>
    );
  }
  return (
    <Screen title={title} subtitle={client.name} back bottomPad={40}>
      {children(client)}
    </Screen>
  );
}
