import { Link } from 'expo-router';
import { View } from 'react-native';

import { Button, Row, T } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { noteOf } from '@/lib/conta/signInForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { SignIn } from './useSignIn';

/** The other ways: another form, Google, and what the person agrees to. */
export function SignInFooter({ mode, step, go, back, google }: SignIn) {
  const { googleEnabled } = useAuth();
  const { sp } = useTheme();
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
            onPress={() => go('signup', { email: '' })}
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
      <Terms />
    </View>
  );
}

function Terms() {
  return (
    <Link href="/termos" style={{ textAlign: 'center' }}>
      <T size={12} tone="muted">
        Ao entrar, você concorda com os Termos e a Política de Privacidade (inclui estatísticas de uso, sem
        dados dos seus clientes).{' '}
      </T>
      <T size={12} weight="700" tone="accent">
        Ler
      </T>
    </Link>
  );
}
