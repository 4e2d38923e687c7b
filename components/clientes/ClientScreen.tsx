import { useLocalSearchParams } from 'expo-router';
import type { ReactNode } from 'react';

import { backOr } from '@/components/home/backOr';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { useLeaveQuestion } from '@/components/ui/useLeaveQuestion';
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';

type Props = {
  title: string;
  /** Without the client. */ shortTitle?: string;
  /** Something was typed that nobody has saved. */
  isTyped?: boolean;
  children: (client: Client) => ReactNode;
};

/** A screen of its own for something of one client, whom its address names. */
export function ClientScreen({ title, shortTitle = title, isTyped = false, children }: Props) {
  const { id } = useLocalSearchParams<{ id: string }>();
  const { clientById, ready } = useData();
  const client = clientById(id);
  const leave = () => backOr('/');
  const ask = useLeaveQuestion(isTyped, leave);
  if (!client) {
    return (
      <Screen title={shortTitle} back>
        {ready ? <EmptyState icon="person-outline" title="Cliente não encontrado" /> : <SkeletonList />}
      </Screen>
    );
  }
  return (
    <Screen title={title} subtitle={client.name} back={() => ask(leave)} bottomPad={40}>
      {children(client)}
    </Screen>
  );
}
