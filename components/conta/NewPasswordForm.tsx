/*
 * Screen for choosing a password, which joins the state of `useNewPassword` to the shared fields
 * and a save button. Saving and declining both end the recovery and leave; only saving shows a
 * toast first.
 */
import { Button, Screen, T } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { NewPasswordFields } from './NewPasswordFields';
import { useNewPassword } from './useNewPassword';

/** Where a signed-in person chooses a password; `leave` opens the app. */
export function NewPasswordForm({ leave }: { leave: () => void }) {
  const { endRecovery } = useAuth();
  const { show } = useToast();
  const { sp } = useTheme();
  // The one way out for both "Agora não" and a finished save. The recovery is ended before `leave`
  // runs, so the app does not open with it still pending.
  const end = () => {
    endRecovery();
    leave();
  };
  const form = useNewPassword(() => {
    show('Senha salva. Use-a para entrar.');
    end();
  }, 'Por segurança, digite o código que acabamos de enviar para o seu e-mail.');
  // The same `form` object also goes to `NewPasswordFields`, so the button and the inputs act on
  // one state.
  const { email, complete, loading, save } = form;
  return (
    <Screen title="Nova senha" subtitle={email} back>
      <T tone="muted" style={{ marginBottom: sp(16) }}>
        Crie uma senha para entrar com e-mail e senha. O login por código continua funcionando.
      </T>
      <NewPasswordFields form={form} label="Nova senha" repeatLabel="Repita a nova senha" autoFocus />
      <Button
        label="Salvar nova senha"
        icon="checkmark"
        onPress={() => void save()}
        disabled={!complete}
        loading={loading}
      />
      <Button label="Agora não" variant="ghost" onPress={end} style={{ marginTop: sp(8) }} />
    </Screen>
  );
}
