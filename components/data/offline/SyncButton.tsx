/*
 * Starts a sync by hand and tells its outcome in a toast. The button is disabled while the sync
 * runs, and a sync that throws is treated as a plain failure.
 */
import { Button } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { useOperations } from '@/lib/data/records/DataProvider';
import type { SyncResult } from '@/lib/data/records/sync';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

export function SyncButton() {
  const { sync } = useOperations();
  const { show } = useToast();
  const { sp } = useTheme();
  const [busy, run] = useBusy();
  return (
    <Button
      icon="sync-outline"
      label={busy ? 'Sincronizando…' : 'Sincronizar agora'}
      disabled={busy}
      onPress={() => void run(async () => show(resultText(await sync().catch(() => ({ ok: false })))))}
      style={{ marginBottom: sp(14) }}
    />
  );
}

/**
 * The order decides which words win: lack of space goes before lack of network. A thrown sync
 * arrives as { ok: false } alone, hence the Partial, and gets the last text.
 */
function resultText({ ok, skipped, offline, full }: Partial<SyncResult>): string {
  if (ok) return skipped ? 'Modo local: nada para enviar.' : 'Tudo sincronizado.';
  if (full) return 'O aparelho está sem espaço. Libere espaço e tente de novo.';
  return offline
    ? 'Sem internet agora. Seus dados continuam guardados no aparelho.'
    : 'Não deu para sincronizar agora. Tentamos de novo sozinhos.';
}
