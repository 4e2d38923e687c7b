/*
 * Draws the inputs for the four form modes and links them through the keyboard's key, so that a
 * person can go from field to field and submit without the button. Values live in the shared
 * sign-in state and change through `set`; only the refs for moving the focus belong to this
 * component. The email field is there in all modes, and name, password and repeat come and go with
 * the mode.
 */
import { useRef } from 'react';
import { View, type TextInput } from 'react-native';

import { Chip } from '@/components/ui/Chip';
import { Field } from '@/components/ui/Field';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { FORM_TEXTS, type FormMode } from '@/lib/conta/signInForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { BackLink } from './BackLink';
import { PasswordField } from './PasswordField';
import { RepeatPassword } from './RepeatPassword';
import type { SignIn } from './useSignIn';

/** The keyboard stays open, and its key goes on to the next field. */
const NEXT = { returnKeyType: 'next', submitBehavior: 'submit' } as const;

/** What is typed to sign in, to sign up or to ask for a new password. */
export function SignInForm({ mode, ...signIn }: SignIn & { mode: FormMode }) {
  const { sp } = useTheme();
  const { fields, set, go, back, complete, submit } = signIn;
  const email = useRef<TextInput>(null);
  // Shared by the password inputs of `password` and `signup`. Only one of them is mounted at a
  // time, and in `code` and `forgot` neither is, hence the `?.` on `current`.
  const password = useRef<TextInput>(null);
  const repeated = useRef<TextInput>(null);
  const toPassword = () => password.current?.focus();
  // The keyboard's key can be pressed at any moment, even with fields still empty, so an
  // incomplete form is ignored here.
  const send = () => {
    if (complete) void submit();
  };
  // Decides what the key does in the email field. In `signup` it moves on to the password. In
  // `password` it moves on while the password is empty and sends once it is filled, as when
  // someone goes back to correct the address. In `code` and `forgot` there is no password to go
  // to, so it sends.
  const asksPassword = mode === 'signup' || (mode === 'password' && fields.password === '');
  // Spreading `asksPassword && NEXT` adds nothing when it is false, which leaves the email field
  // with the default key. The password field of `password` mode reads `autoFocus` as it mounts:
  // with an address already filled in the focus goes there, and otherwise it is left alone.
  return (
    <View>
      <BackLink label="Início" accessibilityLabel="Voltar ao início" onPress={back} />
      <T heading={2} size={20} weight="800" style={{ marginBottom: sp(12) }}>
        {FORM_TEXTS[mode].heading}
      </T>
      {(mode === 'password' || mode === 'code') && (
        <Row style={{ marginBottom: sp(14) }}>
          <Chip label="Senha" selected={mode === 'password'} onPress={() => go('password')} />
          <Chip label="Código por e-mail" selected={mode === 'code'} onPress={() => go('code')} />
        </Row>
      )}
      {mode === 'signup' && (
        <Field
          label="Seu nome"
          placeholder="Como seus clientes te chamam"
          value={fields.name}
          onChangeText={(name) => set({ name })}
          autoCapitalize="words"
          autoComplete="name"
          {...NEXT}
          onSubmitEditing={() => email.current?.focus()}
        />
      )}
      <Field
        ref={email}
        label="E-mail"
        placeholder="voce@exemplo.com"
        value={fields.email}
        onChangeText={(typed) => set({ email: typed })}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
        keyboardType="email-address"
        {...(asksPassword && NEXT)}
        onSubmitEditing={asksPassword ? toPassword : send}
      />
      {mode === 'password' && (
        <PasswordField
          ref={password}
          label="Senha"
          value={fields.password}
          onChangeText={(typed) => set({ password: typed })}
          // Whoever comes back has nothing else to type.
          autoFocus={fields.email !== ''}
          onSubmitEditing={send}
        />
      )}
      {mode === 'signup' && (
        <>
          <PasswordField
            ref={password}
            label="Crie uma senha"
            value={fields.password}
            onChangeText={(typed) => set({ password: typed })}
            email={fields.email}
            meter
            isNew
            {...NEXT}
            onSubmitEditing={() => repeated.current?.focus()}
          />
          <RepeatPassword
            ref={repeated}
            label="Repita a senha"
            password={fields.password}
            value={fields.confirmation}
            onChangeText={(confirmation) => set({ confirmation })}
            onSubmitEditing={send}
          />
        </>
      )}
    </View>
  );
}
