/*
 * Wraps `PasswordField` for typing a new password a second time, and reports when the two differ.
 */
import type { ComponentProps } from 'react';

import { PasswordField } from './PasswordField';

/**
 * The omitted props are set here or left unset, so a caller cannot pass them.
 */
type Props = Omit<ComponentProps<typeof PasswordField>, 'isNew' | 'meter' | 'email' | 'error'> & {
  /** The new password, to be typed once more. */
  password: string;
};

export function RepeatPassword({ password, ...field }: Props) {
  // An empty repeat is no error yet. With `abc1` as the password, `ab` already counts as
  // different, and the error goes once both match exactly.
  const differs = field.value !== '' && field.value !== password;
  return <PasswordField {...field} isNew error={differs ? 'As senhas não são iguais.' : undefined} />;
}
