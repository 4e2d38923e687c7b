/*
 * Chooses what the sign-in page shows from two values of the `useSignIn` state: `mode` picks the
 * welcome or a form, and `step` tells whether a mailed code is awaited. The views get that state
 * by props and change it through `set`, `go` and `submit`, so it stays in one place. Error text
 * and footer are common to all views.
 */
import { Button } from '@/components/ui/Button';
import { ErrorText } from '@/components/ui/ErrorText';
import { T } from '@/components/ui/T';
import { CODE_LABEL, FORM_TEXTS } from '@/lib/conta/signInForm';

import { CodeField } from './CodeField';
import { SignInFooter } from './SignInFooter';
import { SignInForm } from './SignInForm';
import { SignInPage } from './SignInPage';
import type { SignIn as State } from './useSignIn';
import { Welcome } from './Welcome';

/** The sign-in page: the welcome, then a form, then the code that was mailed for it. */
export function SignIn({ readTerms, ...signIn }: State & { readTerms: () => void }) {
  // `complete` disables the button, but the keyboard's own key does not pass through the button,
  // so the code field checks `complete` again before it submits.
  const { mode, step, fields, error, complete, loading, set, submit } = signIn;
  // `mode` is passed to `SignInForm` again after the spread because the check narrows only the
  // local variable; the spread state still has the wider type that includes `welcome`.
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
      <SignInFooter {...signIn} readTerms={readTerms} />
    </SignInPage>
  );
}
