/*
 * Lets the person choose how often backups run, make one now, and download those in the cloud. The
 * outer component waits until the open account is that of the signed-in user; Copies then does the
 * work with that account's id and keys. The list is fetched on opening, tried again after a later
 * sync if it couldn't be read, and fetched anew after a manual backup.
 */
import { useCallback, useEffect, useState } from 'react';

import { Button, Choices, ListItem, Panel, T } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { useAccount, type Account } from '@/lib/data/account';
import {
  downloadBackup,
  getFreq,
  lastBackup,
  listBackups,
  runBackupNow,
  setFreq,
  TooLarge,
  type Frequency,
  type StoredBackup,
} from '@/lib/data/backup/cloudBackup';
import { backend } from '@/lib/data/sync/backend';
import { useSyncState } from '@/lib/data/sync/syncState';
import { fmtBR, iso } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { shareFile } from '@/native/shareFile';

/** The copies in the cloud: how often, one now, and those that are there. */
export function CloudBackupPanel() {
  const { user } = useAuth();
  const account = useAccount();
  // Both must match, because an account can stay open after its user signed out. The key builds
  // Copies anew for another user, so neither the frequency nor the list of the one before carries
  // over.
  return user && account?.userId === user.id ? <Copies key={user.id} account={account} /> : null;
}

const FREQUENCIES: [Frequency, string][] = [
  ['semanal', 'Toda semana'],
  ['mensal', 'Todo mês'],
  ['off', 'Desligado'],
];

function Copies({ account }: { account: Account }) {
  const { userId, keys } = account;
  const { sp } = useTheme();
  const { show } = useToast();
  const [frequency, choose] = useState(() => getFreq(keys));
  // Null means no answer yet and shows nothing; 'unread' means the listing failed; an array, even
  // an empty one, is a real answer.
  const [copies, setCopies] = useState<StoredBackup[] | 'unread' | null>(null);
  const last = lastBackup(keys);
  const { lastSync } = useSyncState();
  // A failed listing becomes an empty list so that the line under the list appears, where copies
  // then decides between the two texts.
  const listed = copies === 'unread' ? [] : copies;

  // A rejected listing turns into the value 'unread', so callers can await this without a catch of
  // their own.
  const load = useCallback(
    () =>
      listBackups(backend, userId)
        .catch(() => 'unread' as const)
        .then(setCopies),
    [userId],
  );
  const isRead = Array.isArray(copies);
  // A failure leaves isRead false, so the effect doesn't loop; it runs again when lastSync
  // changes. Once an array is there, later syncs no longer fetch.
  useEffect(() => {
    if (!isRead) void load();
  }, [load, isRead, lastSync]);

  const backUp = async () => {
    try {
      show(`Backup ${dayOf(await runBackupNow(backend, account))} salvo na nuvem.`);
      await load();
    } catch (error) {
      // Only TooLarge carries a message meant for the person; other errors get the general text.
      show(error instanceof TooLarge ? error.message : 'Não foi possível enviar o backup agora.');
    }
  };
  const download = async (name: string) => {
    // Null stands for failure, and the test is against null so that an empty text wouldn't count
    // as one.
    const text = await downloadBackup(backend, userId, name).catch(() => null);
    if (text === null) show('Não foi possível baixar.');
    else await shareFile(`velmora-backup-${name}`, text, 'application/json');
  };

  // Sizes are rounded to whole KB but never below 1: 300 bytes show as 1 KB, 2,600 as 3 KB. A size
  // of 0 shows no subtitle.
  return (
    <Panel title="Backup automático na nuvem">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        Cópia completa (Serviços, Loja e Pessoal) numa pasta privada só sua. Guarda as 8 últimas.
        {last > 0 && ` Último: ${fmtBR(iso(new Date(last)))}.`}
      </T>
      <Choices
        options={FREQUENCIES}
        value={frequency}
        onChange={(next) => {
          choose(next);
          void setFreq(keys, next).catch(() => undefined);
        }}
      />
      <Button
        small
        label="Fazer backup agora"
        icon="cloud-upload-outline"
        onPress={backUp}
        style={{ marginVertical: sp(12) }}
      />
      {listed?.map(({ name, size }) => (
        <ListItem
          key={name}
          icon="document-text-outline"
          title={`Backup de ${dayOf(name)}`}
          subtitle={size > 0 ? `${Math.max(1, Math.round(size / 1024))} KB` : undefined}
          right="Baixar"
          chevron={false}
          accessibilityLabel={`Baixar backup de ${dayOf(name)}`}
          onPress={() => void download(name)}
        />
      ))}
      {listed?.length === 0 && (
        <T size={14} tone="muted">
          {copies === 'unread' ? 'A lista aparece quando houver conexão.' : 'Nenhum backup ainda.'}
        </T>
      )}
    </Panel>
  );
}

/**
 * A copy's name has to begin with its date in ten characters, in the form fmtBR takes; what
 * follows is cut off.
 */
const dayOf = (name: string): string => fmtBR(name.slice(0, 10));
