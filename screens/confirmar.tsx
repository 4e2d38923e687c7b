/*
 * Turns the parameters of the opened link into a sign-in link and waits for a tap before following
 * it; without a usable link, the same button leads to the login.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';

import { Button, EmptyState, Screen } from '@/components/ui';
import { mailedLink } from '@/lib/conta/mailedLink';
import { settings } from '@/native/settings';
import { openSignInPage } from '@/native/signInPage';

/** Where mailed links lead. */
export default function Confirmar() {
  const link = mailedLink(useLocalSearchParams<Record<string, string>>(), settings.backend);
  const router = useRouter();
  // Runs only on the press, never on opening the screen. If the page fails to open, the error is
  // swallowed and the screen stays, so the button can be pressed again.
  const follow = () =>
    link ? void openSignInPage(link, '').catch(() => undefined) : router.replace('/login');
  return (
    <Screen title="Entrar no Velmora" back>
      <EmptyState
        icon="mail-open-outline"
        title={link ? 'Falta só um toque' : 'Este link não está inteiro'}
        text={
          link
            ? 'É você que está entrando? Continue por aqui.'
            : 'Digite o código do e-mail na tela de login.'
        }
        action={<Button label={link ? 'Continuar' : 'Ir para o login'} onPress={follow} />}
      />
    </Screen>
  );
}
