/*
 * Shows the list of data rights and runs the two that work on the spot: taking everything as one
 * file and erasing everything. Both go through act, which does the work by way of run and turns
 * its outcome, good or bad, into one text for the toast and for the line below the panel. The
 * export also passes through long, whose state feeds Working and holds that line back while a part
 * is under way. The remaining rows lead to another screen or page, or merely explain.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import { useBackup } from '@/components/data/backup/useBackup';
import { failureOf, useLongWork } from '@/components/data/backup/useLongWork';
import { Working } from '@/components/data/backup/Working';
import { useErase } from '@/components/data/manage/useErase';
import { ListItem, Panel, T } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { ERASE, missingText } from '@/lib/data/backup/texts';
import { useOperations } from '@/lib/data/records/DataProvider';
import { NEW_URL } from '@/lib/perfil/publicLinks';
import { ALL_AREAS } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { openOutside } from '@/native/links';

/** What the law lets everybody do with their data, each right with the way to it. */
export function RightsPanel() {
  const { sp } = useTheme();
  const { wipeAll } = useOperations();
  const { save } = useBackup();
  const long = useLongWork();
  const [, run] = useBusy();
  const { show } = useToast();
  const { isLocked, ask } = useAreaLock();
  const [message, setMessage] = useState('');

  /** Does it, then says so: also where the person looks, as the message stands far below. */
  const act = (work: () => Promise<string | void>, done: string) =>
    void run(async () => {
      // Both outcomes end as text, so the two calls below run after a failure, too. Work that
      // resolves with nothing, such as an erase without a value, falls back to '' and leaves just
      // the done sentence; take may resolve with more words, which are put right behind it.
      const text = await work().then(
        (more = '') => done + more,
        (error) => failureOf('Falha', error),
      );
      // Stays until the next outcome replaces it, as nothing here sets it back to ''. The
      // long.part check below keeps an old outcome from standing beside a running export.
      setMessage(text);
      show(text);
    });
  // The wiping is handed over as a callback and does not start here; the row calls what useErase
  // gives back.
  const erase = useErase(() => act(wipeAll, 'Clientes e atendimentos apagados.'));
  /** Everything at once: each locked area asks first. */
  const takeAll = () => {
    const locked = ALL_AREAS.filter(isLocked);
    // With even one area locked, this press just asks for those areas and take is not called. With
    // none locked, the list is empty and the export starts at once.
    if (locked.length > 0) ask(locked);
    else act(take, 'Arquivo com todos os seus dados gerado.');
  };
  // Runs save inside long.work so that Working can follow it, then makes the words about what is
  // missing from the file; act appends them to its done sentence.
  const take = async () => missingText((await long.work(save)).missing);

  return (
    <>
      <Panel title="Seus direitos">
        <ListItem
          icon="download-outline"
          title="Levar meus dados"
          subtitle="Arquivo completo (JSON) para guardar ou levar a outro app"
          wrap
          chevron={false}
          onPress={takeAll}
        />
        <ListItem
          icon="lock-closed-outline"
          title="Backup protegido por senha"
          subtitle="Criptografado no aparelho; também planilhas CSV"
          wrap
          onPress={() => router.push('/ajustes/dados')}
        />
        <ListItem
          icon="create-outline"
          title="Corrigir"
          subtitle="Edite qualquer cliente, lançamento ou conta na própria tela"
          wrap
        />
        <ListItem
          icon="trash-outline"
          title={ERASE}
          subtitle="De todos os aparelhos e da nuvem; faça um backup antes"
          wrap
          chevron={false}
          onPress={erase}
        />
        <ListItem
          icon="person-remove-outline"
          title="Excluir minha conta"
          subtitle="Apaga a conta e os dados da nuvem, com confirmação"
          wrap
          onPress={() => router.push('/ajustes/conta')}
        />
        <ListItem
          icon="shield-checkmark-outline"
          title="Política de privacidade"
          subtitle="Quais dados, para quê e como pedir algo"
          wrap
          onPress={() => void openOutside(`${NEW_URL}/privacidade`).catch(() => undefined)}
        />
      </Panel>
      <Working {...long} />
      {message !== '' && long.part === null && (
        <T size={13} tone="accent" accessibilityLiveRegion="polite" style={{ marginBottom: sp(10) }}>
          {message}
        </T>
      )}
    </>
  );
}
