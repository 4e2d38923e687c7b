import { View } from 'react-native';

import { Chip, Field, Row, T } from '@/components/ui';
import { FORM_TEXTS, type FormMode } from '@/lib/conta/signInForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { PasswordField } from './PasswordField';
import { RepeatPassword } from './RepeatPassword';
import { SmallLink } from './SmallLink';
import type { SignIn } from './useSignIn';

/** What is typed to sign in, to sign up or to ask for a new password. */
export function SignInForm({ mode, ...signIn }: SignIn & { mode: FormMode }) {
  const { sp } = useTheme();
  const { fields, set, go, back, complete, submit } = signIn;
  const send = () => {
    if (complete) void submit();
  };
  return (
    <View>
      <SmallLink icon="chevron-back" label="Início" accessibilityLabel="Voltar ao início" onPress={back} />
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
        />
      )}
      <Field
        label="E-mail"
        placeholder="voce@exemplo.com"
        value={fields.email}
        onChangeText={(email) => set({ email })}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
        keyboardType="email-address"
        onSubmitEditing={mode === 'signup' ? undefined : send}
      />
      {mode === 'password' && (
        <PasswordField
          label="Senha"
          value={fields.password}
          onChangeText={(password) => set({ password })}
          onSubmitEditing={send}
        />
      )}
      {mode === 'signup' && (
        <>
          <PasswordField
            label="Crie uma senha"
            value={fields.password}
            onChangeText={(password) => set({ password })}
            email={fields.email}
            meter
            isNew
          />
          <RepeatPassword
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
