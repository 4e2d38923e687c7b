/*
 * Describes the backup that was read and offers to merge it with the present data or to put it in
 * their place. Merging starts at once, since it keeps what is there; replacing first goes through
 * a confirmation. Both end in the parent's restore, which differs only by the mode it gets.
 */
import { View } from 'react-native';

import { useActions } from '@/components/agenda/ActionsProvider';
import { Button, T } from '@/components/ui';
import type { BackupFile, RestoreMode } from '@/lib/data/backup/backupFile';
import { aboutBackup, inBook } from '@/lib/data/backup/texts';
import { useData } from '@/lib/data/records/DataProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  backup: BackupFile;
  busy: boolean;
  restore: (mode: RestoreMode) => Promise<void>;
  cancel: () => void;
};

/** What was read, and the two ways to take it. */
export function RestoreChoice({ backup, busy, restore, cancel }: Props) {
  const { c, sp } = useTheme();
  const { clients, appointments } = useData();
  const { confirm } = useActions();
  // The question names the clients and appointments held now, so the person sees what would be
  // lost. restore runs only from the callback, after the confirmation.
  const replace = () =>
    confirm(
      'Substituir tudo?',
      `Os dados atuais (${inBook({ clients, appointments })}) serão trocados pelos do ` +
        'backup. Isto também vale para a nuvem.',
      () => void restore('replace'),
    );
  // busy doesn't tell which way was chosen, so the merge button shows the spinner for a
  // replacement too, while the other two are disabled.
  return (
    <View
      accessibilityLabel="Confirmar restauração"
      style={{
        gap: sp(10),
        marginTop: sp(4),
        padding: sp(14),
        borderRadius: 14,
        borderWidth: 1.5,
        borderColor: c.warn,
      }}
    >
      <T weight="800">Restaurar este backup?</T>
      <T size={14} tone="muted">
        {aboutBackup(backup)}
      </T>
      <T size={14}>
        Juntar: mantém o que você tem e acrescenta/atualiza com o backup (o mais recente vence). Substituir:
        deixa tudo igual ao backup e apaga o que não estiver nele.
      </T>
      <Button
        icon="git-merge-outline"
        label="Juntar com os dados atuais"
        loading={busy}
        onPress={() => void restore('merge')}
      />
      <Button
        variant="danger"
        icon="swap-horizontal-outline"
        label="Substituir tudo pelo backup"
        disabled={busy}
        onPress={replace}
      />
      <Button variant="ghost" label="Cancelar restauração" disabled={busy} onPress={cancel} />
    </View>
  );
}
