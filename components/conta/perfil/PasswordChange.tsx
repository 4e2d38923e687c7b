import { useState } from 'react';

import { Button, ErrorText, T } from '@/components/ui';
import { useToast } from '@/lib/toast/useToast';

import { CodeField } from '../CodeField';
import { PasswordField } from '../PasswordField';
import { RepeatPassword } from '../RepeatPassword';
import { useNewPassword } from '../useNewPassword';

const CODE_SENT = 'Por segurança, digite o código que enviamos para o seu e-mail.';

/** Opens the form for a new password, or for a first one. */
export function PasswordChange({ hasPassword }: { hasPassword: boolean }) {
  const { show } = useToast();
  const [open, setOpen] = useState(false);
  const form = useNewPassword(() => {
    show(hasPassword ? 'Senha alterada.' : 'Senha criada. Agora você pode entrar com e-mail e senha.');
    setOpen(false);
  }, CODE_SENT);
  const { email, fields, set, currentAsked, codeAsked, complete, loading, error, save } = form;

  if (!open) {
    const label = hasPassword ? 'Alterar senha' : 'Criar senha';
    return (
      <Button variant="secondary" label={label} onPress={() => setOpen(true)} style={{ marginVertical: 8 }} />
    );
  }
  const cancel = () => {
    form.clearError();
    setOpen(false);
  };
  return (
    <>
      {currentAsked && (
        <PasswordField
          label="Senha atual"
          value={fields.current}
          onChangeText={(current) => set({ current })}
        />
      )}
      {!hasPassword && (
        <T size={14} tone="muted" style={{ marginVertical: 10 }}>
          Com uma senha você entra sem esperar o código. O código por e-mail continua valendo.
        </T>
      )}
      <PasswordField
        label={hasPassword ? 'Nova senha' : 'Crie uma senha'}
        value={fields.password}
        onChangeText={(password) => set({ password })}
        email={email}
        meter
        isNew
      />
      <RepeatPassword
        label="Repita a senha"
        password={fields.password}
        value={fields.confirmation}
        onChangeText={(confirmation) => set({ confirmation })}
        onSubmitEditing={() => void save()}
      />
      {codeAsked && (
        <CodeField label="Código de confirmação" value={fields.code} onChangeText={(code) => set({ code })} />
      )}
      <ErrorText text={error} />
      <Button label="Salvar senha" onPress={() => void save()} disabled={!complete} loading={loading} />
      <Button variant="ghost" label="Cancelar" onPress={cancel} />
    </>
  );
}
