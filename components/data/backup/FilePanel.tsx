/*
 * Saves all records to a file and reads such a file, or pasted text, back in. useBackupPanel holds
 * the state: what was found decides whether the paste field, the password prompt or the choice of
 * restore is shown. A locked backup goes through unlock, an open one through restore, and drop
 * cancels either.
 */
import { Button, Panel, T } from '@/components/ui';
import { photos } from '@/lib/data/backup/texts';
import { media } from '@/lib/data/media/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { LockedBackup } from './LockedBackup';
import { PasteBackup } from './PasteBackup';
import { RestoreChoice } from './RestoreChoice';
import { SaveBackup } from './SaveBackup';
import { useBackupPanel } from './useBackupPanel';
import { Working } from './Working';

/**
 * Both come from the parent: work is handed to run, and busy comes back down to the buttons.
 */
type Props = { busy: boolean; run: (work: () => Promise<unknown>) => Promise<void> };

/** A copy in the person's own hands, and the way back from it. */
export function FilePanel({ busy, run }: Props) {
  const { sp } = useTheme();
  const { items } = media.use();
  // While found is set, busy belongs to unlocking or restoring, so the save button gets it only
  // when nothing was found.
  const { found, message, long, read, pick, save, drop, unlock, restore } = useBackupPanel(run);
  // The message waits until long.part is null, so it never stands beside the progress bar.
  // PasteBackup keeps its text itself and starts empty when it returns.
  return (
    <Panel title="Backup em arquivo">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        Além da nuvem, você pode guardar uma cópia em arquivo. Inclui tudo: clientes, agenda, loja, finanças,
        pessoal, listas e referências das fotos ({photos(items.length)}).
      </T>
      <SaveBackup busy={busy && !found} attachments={items} save={save} />
      <Button
        variant="secondary"
        icon="cloud-upload-outline"
        label="Restaurar backup"
        onPress={() => void pick()}
        style={{ marginVertical: sp(10) }}
      />
      {/* What was read takes the place of the field: further down nobody would see it. */}
      {!found && <PasteBackup read={(text) => void read(text)} />}
      {found?.kind === 'locked' && <LockedBackup busy={busy} unlock={unlock} cancel={drop} />}
      {found?.kind === 'backup' && (
        <RestoreChoice backup={found.backup} busy={busy} restore={restore} cancel={drop} />
      )}
      <Working {...long} />
      {message !== '' && long.part === null && (
        <T size={13} tone="accent" accessibilityLiveRegion="polite" style={{ marginTop: sp(10) }}>
          {message}
        </T>
      )}
    </Panel>
  );
}
