/*
 * A button that unfolds in place into a password form, with hasPassword choosing between the
 * wording for a change and for a first password. Fields, checks and saving come from
 * useNewPassword, while this component keeps only whether the form is open. A save that succeeds
 * calls back to show a toast and fold the form; a refused one leaves it open with the error.
 */
import { useState } from 'react';

import { Button, T } from '@/components/ui';
import { useToast } from '@/lib/toast/useToast';

import { NewPasswordFields } from '../NewPasswordFields';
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
  const { complete, loading, save } = form;

  if (!open) {
    const label = hasPassword ? 'Alterar senha' : 'Criar senha';
    return (
      <Button variant="secondary" label={label} onPress={() => setOpen(true)} style={{ marginVertical: 8 }} />
    );
  }
  const cancel = () => {
    // The hook stays mounted while the form is folded, so an error left in it would still be there
    // on reopening.
    form.clearError();
    setOpen(false);
  };
  return (
    <>
      {!hasPassword && (
        <T size={14} tone="muted" style={{ marginVertical: 10 }}>
          Com uma senha você entra sem esperar o código. O código por e-mail continua valendo.
        </T>
      )}
      <NewPasswordFields
        form={form}
        label={hasPassword ? 'Nova senha' : 'Crie uma senha'}
        repeatLabel="Repita a senha"
      />
      <Button label="Salvar senha" onPress={() => void save()} disabled={!complete} loading={loading} />
      <Button variant="ghost" label="Cancelar" onPress={cancel} />
    </>
  );
}
