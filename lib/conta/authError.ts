/** The words for a refusal of the sign-in service. Its own message, in English, never reaches the person. */
export function authError(message = ''): string {
  const said = message.toLowerCase();
  return TEXTS.find(([test]) => test.test(said))?.[1] ?? 'Não foi possível concluir. Tente de novo.';
}

export const TOO_MANY = 'Muitas tentativas. Aguarde alguns minutos e tente de novo.';

/** The first that fits counts. */
const TEXTS: [RegExp, string][] = [
  // Names the address, which may hold any of the words below.
  [/email address.*invalid/, 'Confira o e-mail: parece haver um erro de digitação.'],
  [
    /invalid login credentials/,
    'E-mail ou senha incorretos. Se você sempre entrou por código, use "Entrar com código" e depois crie uma senha em Ajustes › Conta.',
  ],
  [/email not confirmed/, 'Confirme seu e-mail: digite o código que enviamos ou toque no link do e-mail.'],
  [/rate limit|too many|security purposes/, TOO_MANY],
  [/error sending|smtp/, 'Não conseguimos enviar o e-mail agora. Tente de novo mais tarde.'],
  [
    /weak|pwned|should be at least|password should/,
    'Senha fraca. Use pelo menos 8 caracteres com letras e números.',
  ],
  [/same.*password|password.*same/s, 'A nova senha precisa ser diferente da atual.'],
  [/reauthentication|nonce/, 'Por segurança, confirme com o código que enviamos para o seu e-mail.'],
  [/expired|invalid.*token|token.*invalid/s, 'Código ou link inválido ou expirado. Peça um novo.'],
  [/signups not allowed|signup is disabled/, 'Cadastro por senha desativado no momento. Entre com código.'],
  [/provider is not enabled/, 'Entrar com Google ainda não está disponível.'],
  [/network|fetch/, 'Sem conexão. Confira a internet e tente de novo.'],
];
