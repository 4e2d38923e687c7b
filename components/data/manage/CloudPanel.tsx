/*
 * Shows four rows about syncing: where the data is backed up, whether live updates are running,
 * how many changes wait to be sent, and how the last sync went. It only displays the shared sync
 * state and the configured backend, and starts nothing itself.
 */
import { ListItem, Panel } from '@/components/ui';
import { backedUpTo, LIVE_TEXTS, syncResultText } from '@/lib/data/sync/cloudTexts';
import { useSyncState } from '@/lib/data/sync/syncState';
import { settings } from '@/native/settings';

/** How this device and the backend stand. */
export function CloudPanel() {
  const { live, lastSync, pendingCount } = useSyncState();
  return (
    <Panel title="Nuvem">
      <ListItem
        icon="cloud-done-outline"
        title="Sincronização ativa"
        subtitle={backedUpTo(settings.backend)}
        wrap
      />
      <ListItem
        icon={live === 'ao-vivo' ? 'radio-outline' : 'cloud-offline-outline'}
        title="Tempo real"
        {...LIVE_TEXTS[live]}
        wrap
      />
      <ListItem
        icon="swap-vertical-outline"
        title="Alterações aguardando envio"
        right={String(pendingCount)}
        wrap
      />
      <ListItem icon="time-outline" title="Última sincronização" subtitle={syncResultText(lastSync)} wrap />
    </Panel>
  );
}
