/*
 * Decides what someone resetting a password sees, from the user, the link error and the readiness
 * that useAuth reports. The order of the checks matters: a user gets the form, then an error, then
 * the wait, and only after these the hint to open the link.
 */
import { useRouter } from 'expo-router';

import { NewPasswordForm } from '@/components/conta/NewPasswordForm';
import { Waiting } from '@/components/conta/Waiting';
import { Button, EmptyState, Screen } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';

const TITLE = 'Redefinir senha';

export default function RedefinirSenha() {
  const { user, ready, lastLinkError } = useAuth();
  const router = useRouter();
  const askAgain = () => router.replace('/login?modo=esqueci');

  // Comes first, so an error left by an earlier link cannot hide the form from a user who is
  // signed in.
  if (user) return <NewPasswordForm leave={() => router.replace('/')} />;
  // Checked before ready, so a failed link is reported without waiting.
  if (lastLinkError !== '') {
    return (
      <Screen title={TITLE} back>
        <EmptyState
          icon="alert-circle-outline"
          title="Link inválido ou expirado"
          text={lastLinkError}
          action={<Button label="Pedir novo link" onPress={askAgain} />}
        />
      </Screen>
    );
  }
  if (!ready) return <Waiting title={TITLE} label="Abrindo o link…" back />;
  return (
    <Screen title={TITLE} back>
      <EmptyState
        icon="key-outline"
        title="Abra o link do e-mail"
        text="Toque no link que enviamos (neste aparelho) ou digite o código na tela de login."
        action={<Button label="Ir para o login" onPress={askAgain} />}
      />
    </Screen>
  );
}
