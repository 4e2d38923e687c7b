/*
 * Draws the inputs for a new password from the state that `useNewPassword` holds, without keeping
 * any state here. Each keystroke goes back through `set` as a patch with one field, and the hook's
 * flags decide whether the current password and the mailed code are asked too.
 */
import { ErrorText } from '@/components/ui';

import { CodeField } from './CodeField';
import { PasswordField } from './PasswordField';
import { RepeatPassword } from './RepeatPassword';
import type { useNewPassword } from './useNewPassword';

type Props = {
  form: ReturnType<typeof useNewPassword>;
  label: string;
  repeatLabel: string;
  /**
   * Goes to one input only: the current password if `currentAsked`, otherwise the new one. Two
   * inputs with it would compete for the keyboard.
   */
  autoFocus?: boolean;
};

/** What is asked for a new password, and what is wrong with it. */
export function NewPasswordFields({ form, label, repeatLabel, autoFocus }: Props) {
  const { email, fields, set, currentAsked, codeAsked, error, save } = form;
  return (
    <>
      {currentAsked && (
        <PasswordField
          label="Senha atual"
          value={fields.current}
          onChangeText={(current) => set({ current })}
          autoFocus={autoFocus}
        />
      )}
      <PasswordField
        label={label}
        value={fields.password}
        onChangeText={(password) => set({ password })}
        email={email}
        meter
        isNew
        autoFocus={autoFocus && !currentAsked}
      />
      <RepeatPassword
        label={repeatLabel}
        password={fields.password}
        value={fields.confirmation}
        onChangeText={(confirmation) => set({ confirmation })}
        onSubmitEditing={() => void save()}
      />
      {codeAsked && (
        <CodeField label="Código de confirmação" value={fields.code} onChangeText={(code) => set({ code })} />
      )}
      <ErrorText text={error} />
    </>
  );
}
