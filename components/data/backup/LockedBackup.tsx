/*
 * Asks for the password of a sealed backup and hands it to unlock, from the button or the
 * keyboard; the typed text lives here and goes when the prompt is taken away.
 */
import { useState } from 'react';

import { PasswordField } from '@/components/conta/PasswordField';
import { Button, Row } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { busy: boolean; unlock: (password: string) => Promise<void>; cancel: () => void };

/** A backup that waits for its password. */
export function LockedBackup({ busy, unlock, cancel }: Props) {
  const { sp } = useTheme();
  const [password, setPassword] = useState('');
  // Submitting from the keyboard doesn't pass through the button, so it repeats the check for an
  // empty password that disabled makes there.
  return (
    <>
      <PasswordField
        label="Senha deste backup"
        value={password}
        onChangeText={setPassword}
        onSubmitEditing={() => password && void unlock(password)}
      />
      <Row style={{ marginBottom: sp(14) }}>
        <Button
          small
          icon="lock-open-outline"
          label="Abrir backup"
          loading={busy}
          disabled={!password}
          onPress={() => void unlock(password)}
        />
        <Button small variant="ghost" label="Cancelar" onPress={cancel} />
      </Row>
    </>
  );
}
