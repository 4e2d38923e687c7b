/*
 * Draws what stands below the sign-in views: the way back from the code, switches between forms,
 * Google, a note for the mode and the link to the terms. The choice follows from `mode`, `step`
 * and whether Google is enabled. Nothing is stored here; each press calls an action of the shared
 * sign-in state or `readTerms`.
 */
import { View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Press } from '@/components/ui/Press';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { useAuth } from '@/lib/conta/AuthProvider';
import { noteOf } from '@/lib/conta/signInForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { SignIn } from './useSignIn';

type Props = SignIn & { readTerms: () => void };

/** The other ways: another form, Google, and what the person agrees to. */
export function SignInFooter({ mode, step, fields, lastEmail, go, back, google, readTerms }: Props) {
  const { googleEnabled } = useAuth();
  const { sp } = useTheme();
  // While a code is awaited this is false, and "Voltar" replaces the form switches and Google, so
  // the mode is not changed from here in the middle of that step.
  const inForm = step.at === 'form';
  return (
    <View style={{ marginTop: sp(8), gap: sp(8) }}>
      {!inForm && <Button label="Voltar" variant="ghost" onPress={back} />}
      {inForm && (mode === 'password' || mode === 'code') && (
        <Row gap={0} style={{ justifyContent: 'center' }}>
          <Button label="Esqueci minha senha" variant="ghost" small onPress={() => go('forgot')} />
          <Button
            label="Não tem conta? Criar conta"
            variant="ghost"
            small
            // Who has an account under the last address wants another one; what was typed may be that.
            onPress={() => go('signup', fields.email === lastEmail ? { email: '' } : {})}
          />
        </Row>
      )}
      {inForm && (mode === 'signup' || mode === 'forgot') && (
        <Button label="Já tenho conta: entrar" variant="ghost" small onPress={() => go('password')} />
      )}
      {inForm && mode !== 'forgot' && googleEnabled && (
        <Button
          label="Entrar com Google"
          icon="logo-google"
          variant="secondary"
          onPress={() => void google()}
        />
      )}
      <T
        size={13}
        tone="muted"
        style={{ paddingHorizontal: sp(mode === 'welcome' ? 0 : 20), textAlign: 'center' }}
      >
        {noteOf(mode)}
      </T>
      <Press role="link" label={null} onPress={readTerms}>
        <T size={12} tone="muted" style={{ textAlign: 'center' }}>
          Ao entrar, você concorda com os Termos e a Política de Privacidade (inclui estatísticas de uso, sem
          dados dos seus clientes).{' '}
          <T size={12} weight="700" tone="accent">
            Ler
          </T>
        </T>
      </Press>
    </View>
  );
}
