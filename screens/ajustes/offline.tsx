/*
 * Stacks the connection card, the sync button and the outbox panel above two lists of fixed texts
 * and a closing note. The screen keeps no state and passes nothing to those first three parts, so
 * they have to find their data themselves.
 */
import { ConnectionCard } from '@/components/data/offline/ConnectionCard';
import { OutboxPanel } from '@/components/data/offline/OutboxPanel';
import { SyncButton } from '@/components/data/offline/SyncButton';
import { CheckLine, ListItem, Panel, Screen } from '@/components/ui';
import { NEEDS_INTERNET, WORKS_OFFLINE } from '@/lib/data/sync/offlineTexts';

export default function Offline() {
  // Each text doubles as its React key, so a text may stand only once within its own list.
  return (
    <Screen title="Sem internet e sincronização" subtitle="O app funciona no modo avião" back bottomPad={40}>
      <ConnectionCard />
      <SyncButton />
      <OutboxPanel />
      <Panel title="Funciona sem internet">
        {WORKS_OFFLINE.map((line) => (
          <CheckLine key={line} label={line} />
        ))}
      </Panel>
      <Panel title="Precisa de internet">
        {NEEDS_INTERNET.map((line) => (
          <CheckLine key={line} ok={false} warn label={line} />
        ))}
      </Panel>
      <Panel>
        <ListItem
          icon="shield-checkmark-outline"
          title="Seus dados ficam no aparelho"
          subtitle="Tudo é salvo primeiro no celular e depois enviado para a nuvem. Se o celular ficar sem internet por dias, nada se perde."
          wrap
        />
      </Panel>
    </Screen>
  );
}
