/*
 * Holds the rules and texts of the sign-in form, without state or calls to the service. An address
 * parameter picks the Mode through modeOf; 'welcome' has a note but no form, so isComplete and
 * FORM_TEXTS take the narrower FormMode. CodeFor separately picks the label shown with a code that
 * was sent.
 */
import { looksLikeEmail } from './email';
import { passwordOk } from './password';

export type Mode = 'welcome' | FormMode;
export type FormMode = 'code' | 'password' | 'signup' | 'forgot';

export interface Fields {
  name: string;
  email: string;
  password: string;
  confirmation: string;
  code: string;
}

/**
 * Two words, senha and entrar, lead to the same mode; an unlisted word falls back to 'welcome'.
 */
const MODE_OF: Record<string, Mode> = {
  esqueci: 'forgot',
  senha: 'password',
  entrar: 'password',
  codigo: 'code',
  criar: 'signup',
};

/** The mode that an address asks for by its `modo`. */
export const modeOf = (modo?: string): Mode => MODE_OF[modo ?? ''] ?? 'welcome';

/** Can the form be sent? */
export function isComplete(mode: FormMode, { name, email, password, confirmation }: Fields): boolean {
  if (!looksLikeEmail(email)) return false;
  // Any password that isn't empty will do here; passwordOk applies only to a new one.
  if (mode === 'password') return password !== '';
  // The modes 'code' and 'forgot' need nothing beyond the address.
  if (mode !== 'signup') return true;
  // Spaces around the name don't count: ' A ' has one letter and is refused.
  return name.trim().length >= 2 && passwordOk(password, email) && confirmation === password;
}

/**
 * Counts characters without looking for digits: '12345' fails, '123456' passes.
 */
export const isCode = (code: string): boolean => code.length >= 6;

/** What a code that was sent is for. */
export type CodeFor = 'login' | 'signup' | 'recovery';

export const CODE_LABEL: Record<CodeFor, string> = {
  login: 'Código enviado para',
  signup: 'Código de confirmação enviado para',
  recovery: 'Código de redefinição enviado para',
};

export const FORM_TEXTS: Record<FormMode, { heading: string; submit: string }> = {
  code: { heading: 'Entrar na sua conta', submit: 'Receber código' },
  password: { heading: 'Entrar na sua conta', submit: 'Entrar' },
  signup: { heading: 'Criar conta nova', submit: 'Criar conta' },
  forgot: { heading: 'Esqueci minha senha', submit: 'Enviar link de redefinição' },
};

export function noteOf(mode: Mode): string {
  if (mode === 'welcome')
    return 'Já usa o Velmora? Toque em Entrar: seus dados voltam da nuvem. Primeira vez? Crie sua conta.';
  if (mode === 'code') return 'Enviaremos um código (ou link de acesso) para o seu e-mail. Sem senha.';
  return 'Você pode sempre entrar também por código no e-mail.';
}
