export type Purpose = 'magiclink' | 'signup' | 'recovery' | 'reauthentication' | 'sms';

interface Letter {
  subject: string;
  text: string;
  hasLink: boolean;
}

const ignore = 'Não pediu? Pode ignorar: nada muda na sua conta.';

/** What goes out with each code. */
export const letters: Record<Purpose, Letter> = {
  magiclink: {
    subject: 'Seu código para entrar no Velmora',
    text: `Olá! Digite este código no app ou toque no link, neste mesmo aparelho. Ele vale por 1 hora.\n\n${ignore}`,
    hasLink: true,
  },
  signup: {
    subject: 'Boas-vindas ao Velmora: confirme seu e-mail',
    text: `Que bom ter você aqui! Para começar, digite este código no app ou toque no link, neste mesmo aparelho. Ele vale por 1 hora.\n\n${ignore}`,
    hasLink: true,
  },
  recovery: {
    subject: 'Crie uma nova senha no Velmora',
    text: `Acontece! Digite este código no app ou toque no link para criar uma nova senha. Ele vale por 1 hora.\n\n${ignore}`,
    hasLink: true,
  },
  reauthentication: {
    subject: 'Código para trocar sua senha no Velmora',
    text: 'Para confirmar que é você, digite este código no app. Ele vale por 1 hora.\n\nNão está trocando a senha? Então não passe este código a ninguém.',
    hasLink: false,
  },
  sms: {
    subject: 'SMS',
    text: 'Este é o seu código para entrar no Velmora. Ele vale por 1 hora.',
    hasLink: false,
  },
};
