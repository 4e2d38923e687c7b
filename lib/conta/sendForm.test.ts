import { keyValue } from '@/native/keyValue';

import type { Auth } from './AuthProvider';
import { sendForm } from './sendForm';

test('a browser that keeps nothing makes an account all the same', async () => {
  jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('QuotaExceededError'));
  const auth = { signUpPassword: async () => ({ needsConfirm: true }) } as unknown as Auth;
  const fields = { name: 'Ana', email: 'ana@x.com', password: 'girassol-42', confirmation: '', code: '' };
  expect(await sendForm(auth, 'signup', fields)).toMatchObject({ sent: 'signup' });
});
