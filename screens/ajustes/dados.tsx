/*
 * Gathers export, backup, import, sync, sample data and erasing on one screen. Exports and both
 * backup panels sit behind an AskPin for all areas, since what they handle is not limited to one
 * area. The sync button and the file panel share one busy state.
 */
import { AskPin } from '@/components/conta/bloqueio/AskPin';
import { CloudBackupPanel } from '@/components/data/backup/CloudBackupPanel';
import { FilePanel } from '@/components/data/backup/FilePanel';
import { ExportPanel } from '@/components/data/exports/ExportPanel';
import { CloudPanel } from '@/components/data/manage/CloudPanel';
import { EraseAll } from '@/components/data/manage/EraseAll';
import { ImportPanel } from '@/components/data/manage/ImportPanel';
import { ShowSetupAgain } from '@/components/data/manage/ShowSetupAgain';
import { DemoPanel } from '@/components/perfil/DemoPanel';
import { Button, Loading, Screen } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { useData } from '@/lib/data/records/DataProvider';
import { ALL_AREAS } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

export default function Dados() {
  const { ready, sync } = useData();
  const { sp } = useTheme();
  // Work started through run, here or in FilePanel, sets the same flag. A file task therefore also
  // puts the sync button in its loading state, and a sync shows as busy in the file panel.
  const [busy, run] = useBusy();
  // Nothing can be exported, imported or erased from here until the records are ready.
  if (!ready) return <Loading />;
  return (
    <Screen title="Dados e backup" back bottomPad={40}>
      <AskPin title="Exportar e backup" areas={ALL_AREAS}>
        <ExportPanel />
        <CloudBackupPanel />
      </AskPin>
      <ImportPanel />
      <AskPin areas={ALL_AREAS}>
        <FilePanel busy={busy} run={run} />
      </AskPin>
      <ShowSetupAgain />
      <CloudPanel />
      <Button
        icon="sync-outline"
        label="Sincronizar agora"
        loading={busy}
        onPress={() => void run(sync)}
        style={{ marginBottom: sp(14) }}
      />
      <DemoPanel />
      <EraseAll />
    </Screen>
  );
}
