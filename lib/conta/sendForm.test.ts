/*
 * Checks the replies of the sign-in form, with fakes of Auth that have just the methods a case
 * calls.
 */
import { keyValue } from '@/native/keyValue';

import { authError } from './authError';
import type { Auth } from './AuthProvider';
import { sendCode, sendForm } from './sendForm';

const FIELDS = { name: 'Ana', email: 'ana@x.com', password: 'girassol-42', confirmation: '', code: '123456' };

test('a browser that keeps nothing makes an account all the same', async () => {
  // signUp swallows this failure to keep the name, so the step for the code follows all the same.
  jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('QuotaExceededError'));
  const auth = { signUpPassword: async () => ({ needsConfirm: true }) } as unknown as Auth;
  expect(await sendForm(auth, 'signup', FIELDS)).toMatchObject({ sent: 'signup' });
});

test.each(['code', 'forgot', 'signup'] as const)(
  'when no more mails may go to an address, its owner gets on with the last one: %s',
  async (mode) => {
    // The message passes through the real authError, which has to turn it into TOO_MANY: only that
    // text makes the form go on to the code instead of showing an error.
    const refuse = async () => ({ error: authError('Email rate limit exceeded') });
    const auth = { requestCode: refuse, sendReset: refuse, signUpPassword: refuse } as unknown as Auth;
    const lastMail = { sent: expect.any(String), info: expect.stringContaining('do último e-mail') };
    expect(await sendForm(auth, mode, FIELDS)).toEqual(lastMail);
  },
);

test('who can’t get in by the code hears that the link works', async () => {
  // 'login' picks verifyCode, and sendCode adds the sentence about the link to its error.
  const auth = { verifyCode: async () => ({ error: 'Código inválido ou expirado.' }) } as unknown as Auth;
  const error = 'Código inválido ou expirado. O link do último e-mail também funciona.';
  expect(await sendCode(auth, 'login', FIELDS)).toEqual({ error });
});
