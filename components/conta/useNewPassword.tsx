import { useState } from 'react';

import { authError } from '@/lib/conta/authError';
import { useAuth } from '@/lib/conta/AuthProvider';
import { passwordOk } from '@/lib/conta/password';
import { isCode } from '@/lib/conta/signInForm';

const EMPTY = { current: '', password: '', confirmation: '', code: '' };

/**
 * The form for a new password. An account that has one is asked for it first, unless the person came by a recovery;
 * a sign-in that lies far back costs a mailed code as well, which `codeSent` then tells of.
 */
export function useNewPassword(onSaved: () => void, codeSent: string) {
  const { user, recovering, confirmPassword, setPassword } = useAuth();
  const [fields, setFields] = useState(EMPTY);
  const [codeAsked, setCodeAsked] = useState(false);
  const [loading, setLoading] = useState(false);
  const [error, setError] = useState('');

  const email = user?.identifier ?? '';
  const currentAsked = user?.hasPassword === true && !recovering && !codeAsked;
  const complete =
    passwordOk(fields.password, email) &&
    fields.confirmation === fields.password &&
    (!currentAsked || fields.current !== '') &&
    (!codeAsked || isCode(fields.code));

  const send = async (): Promise<string> => {
    const confirmed = currentAsked ? await confirmPassword(email, fields.current) : {};
    if (confirmed.error) return confirmed.error;
    const { error: refused, needsNonce } = await setPassword(fields.password, fields.code || undefined);
    if (needsNonce) {
      setCodeAsked(true);
      return codeSent;
    }
    return refused ?? '';
  };
  const save = async () => {
    if (!complete || loading) return;
    setLoading(true);
    setError('');
    const problem = await send().catch(() => authError());
    setLoading(false);
    setError(problem);
    if (problem !== '') return;
    setFields(EMPTY);
    setCodeAsked(false);
    onSaved();
  };

  const set = (change: Partial<typeof EMPTY>) => setFields((current) => ({ ...current, ...change }));
  const clearError = () => setError('');
  return { clearError, email, fields, set, currentAsked, codeAsked, complete, loading, error, save };
}
