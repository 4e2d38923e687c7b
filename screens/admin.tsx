/*
 * Shows the administration console in five tabs once useConsole reports 'ok'; until then a
 * spinner, a refusal or an error with a retry button stands in. The loaded state feeds the tabs.
 * The chosen tab, the usage area and the search text are kept here, because a tab's content is
 * unmounted when another is chosen.
 */
import { useState } from 'react';
import { ActivityIndicator } from 'react-native';

import { ActivationPanel } from '@/components/admin/ActivationPanel';
import { ErrorsTab } from '@/components/admin/ErrorsTab';
import { OverviewTab } from '@/components/admin/OverviewTab';
import { UsageTab, type UsageArea } from '@/components/admin/UsageTab';
import { UsersTab } from '@/components/admin/UsersTab';
import { Button, Chip, ChipBar, EmptyState, Screen } from '@/components/ui';
import { useConsole } from '@/lib/admin/useConsole';

type Tab = 'geral' | 'usuarios' | 'uso' | 'ativacao' | 'erros';

export default function Admin() {
  const { state, load, retry, setBlocked } = useConsole();
  const [tab, setTab] = useState<Tab>('geral');
  const [area, setArea] = useState<UsageArea>(null);
  // Typing changes only this text. It reaches the server state when the search is submitted, on
  // pull to refresh or on retry, so a refresh also applies text that was typed but not yet
  // submitted.
  const [search, setSearch] = useState('');

  // Past this return the type of state is narrowed to 'ok', which is what lets overview, users and
  // errors be read. The hooks stay above it so that they run in the same order for each status.
  if (state.status !== 'ok') {
    return (
      <Screen title="Administrador" back>
        {state.status === 'loading' && <ActivityIndicator aria-label="Carregando…" size="large" />}
        {state.status === 'denied' && (
          <EmptyState
            icon="lock-closed-outline"
            title="Acesso restrito"
            text="Esta área é só para a administração do Velmora."
          />
        )}
        {state.status === 'error' && (
          <EmptyState
            icon="cloud-offline-outline"
            title="Não foi possível carregar"
            text="Confira a internet e tente de novo."
            action={<Button small label="Tentar de novo" onPress={() => retry(search)} />}
          />
        )}
      </Screen>
    );
  }

  const { overview, users, errors } = state;
  const reload = () => load(search);
  // The counts come from the overview, not from the length of the lists shown. With a total of 12
  // and errors7 at 3 the labels read "Usuários (12)" and "Erros (3 em 7 dias)".
  const tabs: [Tab, string][] = [
    ['geral', 'Visão geral'],
    ['usuarios', `Usuários (${overview.total})`],
    ['uso', 'Uso por área'],
    ['ativacao', 'Ativação e retenção'],
    ['erros', `Erros (${overview.errors7} em 7 dias)`],
  ];
  return (
    <Screen
      title="Administrador"
      subtitle="Só agregados e dados da conta (LGPD)"
      back
      bottomPad={24}
      onRefresh={reload}
    >
      <ChipBar>
        {tabs.map(([id, label]) => (
          <Chip key={id} label={label} selected={id === tab} onPress={() => setTab(id)} />
        ))}
      </ChipBar>
      {tab === 'geral' && <OverviewTab {...state} />}
      {tab === 'usuarios' && (
        <UsersTab
          users={users}
          search={search}
          onType={setSearch}
          onSearch={() => void reload()}
          onBlocked={setBlocked}
        />
      )}
      {tab === 'uso' && <UsageTab features={overview.features} area={area} onArea={setArea} />}
      {tab === 'ativacao' && <ActivationPanel />}
      {tab === 'erros' && <ErrorsTab errors={errors} />}
    </Screen>
  );
}
