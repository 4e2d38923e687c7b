/*
 * Exports a backup, sealed with a password if one is typed and open otherwise. The repeat field
 * and the warnings appear only once there is a password. Pressing the button hands both entries to
 * save, whose boolean decides whether the form is emptied or kept for another try.
 */
import { useState } from 'react';

import { PasswordField } from '@/components/conta/PasswordField';
import { Button, T } from '@/components/ui';
import { passwordProblem, tooLongToSeal } from '@/lib/data/backup/envelope';
import type { MediaItem } from '@/lib/data/media/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  busy: boolean;
  attachments: MediaItem[];
  save: (password: string, repeat: string, withPhotos: boolean) => Promise<boolean>;
};

export function SaveBackup({ busy, attachments, save }: Props) {
  const { sp } = useTheme();
  const [password, setPassword] = useState('');
  const [repeat, setRepeat] = useState('');
  const [tried, setTried] = useState(false);
  // Nothing is marked before the first press; from then on the error follows the typing. An empty
  // password is no error, as it is optional, and the final fallback gives the field undefined when
  // there is nothing to tell.
  const tooShort = (tried && password && passwordProblem(password)) || undefined;
  // The repetition is judged only when the password itself passes, so the two fields don't
  // complain at once.
  const differs = (tried && !tooShort && password && passwordProblem(password, repeat)) || undefined;

  // The limit concerns sealing, so without a password it isn't checked and photos are included.
  // With one, a text here means the export leaves them out.
  const tooLong = password ? tooLongToSeal(attachments) : null;

  const press = async () => {
    setTried(true);
    // A false result keeps both entries, and tried stays true so that their errors show.
    if (!(await save(password, repeat, !tooLong))) return;
    setPassword('');
    setRepeat('');
    setTried(false);
  };
  return (
    <>
      <PasswordField
        label="Senha do backup (opcional)"
        placeholder="Pelo menos 8 caracteres"
        isNew
        value={password}
        onChangeText={setPassword}
        error={tooShort}
      />
      {password !== '' && (
        <>
          <PasswordField
            label="Repita a senha"
            isNew
            value={repeat}
            onChangeText={setRepeat}
            error={differs}
          />
          <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
            O arquivo é criptografado no aparelho (AES-256). Sem a senha ninguém abre — nem o Velmora consegue
            recuperar. Guarde a senha.
          </T>
          {tooLong && (
            <T size={14} tone="warn" style={{ marginBottom: sp(12) }}>
              {tooLong}
            </T>
          )}
        </>
      )}
      <Button
        icon="download-outline"
        label={
          tooLong
            ? 'Exportar protegido, sem as fotos'
            : `Exportar backup ${password ? 'protegido' : 'completo'}`
        }
        loading={busy}
        onPress={() => void press()}
      />
    </>
  );
}
