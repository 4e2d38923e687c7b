/*
 * Holds the wording of each message that carries a code and builds the mail from it. `sendCode`
 * picks a letter by purpose, adds the code and, where `hasLink` allows, a link, and passes the
 * result to `mailOf` when a mail server is set.
 */
import { html } from 'hono/html';

import type { Mail } from '../../../supabase/functions/_shared/mail';

/**
 * Also kept with each code in the database, where a user has one row per purpose: a new code
 * replaces only the one of its own purpose. `letters` needs an entry for each.
 */
export type Purpose = 'magiclink' | 'signup' | 'recovery' | 'reauthentication' | 'sms';

interface Letter {
  subject: string;
  text: string;
  /**
   * Decides whether a link is mailed. Without one, the code can only be typed in.
   */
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

/**
 * `hasLink` has done its work by now: a null `link` says the same.
 */
interface Written extends Omit<Letter, 'hasLink'> {
  to: string;
  code: string;
  link: string | null;
}

/** A letter as a mail server takes it. */
export function mailOf({ to, subject, text, code, link }: Written, origin: string): Mail {
  // Mail programs open links to look for viruses, which would use this one up: it leads to a page with a button.
  const page = link && `${origin}/confirmar?${new URLSearchParams({ link })}`;
  // `pre-line` keeps the blank lines of the text, which HTML would otherwise fold into spaces.
  // `html` escapes the values put into it.
  const body = html`<p style="font-size: 32px; font-weight: 700; letter-spacing: 0.15em">${code}</p>
    <p style="white-space: pre-line">${text}</p>
    ${page && html`<p><a href="${page}">Continuar por aqui</a></p>`}`;
  return {
    to,
    from: 'Velmora',
    subject,
    text: [code, text, page].filter(Boolean).join('\n\n'),
    html: String(body),
  };
}
