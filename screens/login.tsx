import { Redirect, useLocalSearchParams } from 'expo-router';

import { CodeField } from '@/components/conta/CodeField';
import { SignInFooter } from '@/components/conta/SignInFooter';
import { SignInForm } from '@/components/conta/SignInForm';
import { SignInPage } from '@/components/conta/SignInPage';
import { useSignIn } from '@/components/conta/useSignIn';
import { Welcome } from '@/components/conta/Welcome';
import { Button, ErrorText, T } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { CODE_LABEL, FORM_TEXTS, modeOf } from '@/lib/conta/signInForm';

export default function Login() {
  const { modo } = useLocalSearchParams<{ modo?: string }>();
  const { user, recovering } = useAuth();
  const signIn = useSignIn(modeOf(modo));
  const { mode, step, fields, error, complete, loading, set, submit } = signIn;
  if (user && !recovering) return <Redirect href="/" />;
  return (
    <SignInPage welcome={mode === 'welcome'}>
      {mode === 'welcome' && <Welcome {...signIn} />}
      {mode !== 'welcome' && step.at === 'form' && <SignInForm {...signIn} mode={mode} />}
      {step.at === 'code' && (
        <>
          <T size={14} tone="muted" accessibilityLiveRegion="polite" style={{ marginVertical: 14 }}>
            {step.info}
          </T>
          <CodeField
            label={`${CODE_LABEL[step.sent]} ${fields.email.trim()}`}
            placeholder="Código do e-mail"
            value={fields.code}
            onChangeText={(code) => set({ code })}
            onSubmitEditing={() => complete && void submit()}
            autoFocus
          />
        </>
      )}
      <ErrorText text={error} style={mode === 'welcome' && { marginTop: 12 }} />
      {mode !== 'welcome' && (
        <Button
          label={step.at === 'code' ? 'Confirmar código' : FORM_TEXTS[mode].submit}
          icon="arrow-forward"
          onPress={() => void submit()}
          disabled={!complete}
          loading={loading}
        />
      )}
      <SignInFooter {...signIn} />
    </SignInPage>
  );
}
