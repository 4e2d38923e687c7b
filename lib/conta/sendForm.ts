import { TOO_MANY } from './authError';
import type { Auth } from './AuthProvider';
import type { CodeFor, Fields, FormMode } from './signInForm';
import { keepSignupName } from './signupName';

/** What became of a request: it was refused, a code is on its way, or the person is in. */
export type Reply = { error: string } | { sent: CodeFor; info: string } | { done: true };

const DONE: Reply = { done: true };

export async function sendForm(auth: Auth, mode: FormMode, fields: Fields): Promise<Reply> {
  const { email, password } = fields;
  if (mode === 'code') {
    const { error } = await auth.requestCode(email);
    return answer(error, {
      sent: 'login',
      info: 'Digite o código que enviamos (ou toque no link do e-mail neste mesmo aparelho e navegador).',
    });
  }
  if (mode === 'forgot') {
    const { error } = await auth.sendReset(email);
    return answer(error, {
      sent: 'recovery',
      info: 'Se houver conta com este e-mail, enviamos um link e um código para criar uma nova senha.',
    });
  }
  return mode === 'signup' ? signUp(auth, fields) : signIn(auth, email, password);
}

export async function sendCode(auth: Auth, sent: CodeFor, { email, code }: Fields): Promise<Reply> {
  const verify = { login: auth.verifyCode, signup: auth.verifySignup, recovery: auth.verifyRecovery }[sent];
  const { error } = await verify(email, code);
  return answer(error && `${error} O link do último e-mail também funciona.`, DONE);
}

async function signIn(auth: Auth, email: string, password: string): Promise<Reply> {
  const { error, unconfirmed, resent } = await auth.signInPassword(email, password);
  if (!unconfirmed) return answer(error, DONE);
  const info = resent
    ? 'Seu e-mail ainda não foi confirmado. Enviamos um novo código de confirmação: digite-o abaixo (ou toque no link do e-mail).'
    : 'Seu e-mail ainda não foi confirmado. Digite o código de confirmação que enviamos (se não chegou, aguarde 1 minuto, toque em Voltar e entre de novo para reenviar).';
  return { sent: 'signup', info };
}

async function signUp(auth: Auth, { name, email, password }: Fields): Promise<Reply> {
  // Not kept, it is asked for once more.
  await keepSignupName(email, name).catch(() => {});
  const { error, exists, needsConfirm } = await auth.signUpPassword(email, password);
  if (exists) {
    return {
      error:
        'Este e-mail já tem conta. Toque em "Já tenho conta: entrar" e use sua senha ou um código por e-mail.',
    };
  }
  if (!error && !needsConfirm) return DONE;
  return answer(error, {
    sent: 'signup',
    info: 'Enviamos um código de confirmação para o seu e-mail (você também pode tocar no link do e-mail).',
  });
}

/**
 * Anybody can have so many codes sent to an address that no other may follow, and guess at one until it is good for
 * nothing. Its owner has the mails, and gets in by the last one.
 */
function answer(error: string | undefined, otherwise: Reply): Reply {
  if (error === TOO_MANY && 'sent' in otherwise) return { ...otherwise, info: LAST_MAIL };
  return error ? { error } : otherwise;
}

const LAST_MAIL =
  'Não podemos enviar outro código agora. Digite o do último e-mail, ou toque no link dele neste mesmo aparelho e navegador.';
