import { createHmac } from 'node:crypto';

import { Hono } from 'hono';
import { html } from 'hono/html';

import { ownHostOnly } from './ownHost';
import { page } from './page';
import type { Backend, Keys, Queryable } from './types';

export interface Mail {
  /** An e-mail address; for an SMS the digits of the phone number. */
  to: string;
  subject: string;
  text: string;
  code?: string | null;
  link?: string | null;
  /** The name of the sender and the address for replies, where they aren't those of Velmora. */
  from?: string | null;
  replyTo?: string | null;
}

/** Puts a mail into the mailbox of this machine, where `/_local/mail` shows it. */
export async function sendMail(db: Queryable, mail: Mail): Promise<void> {
  await db.query(
    `insert into auth.mails (recipient, subject, body, code, link, sender, reply_to)
     values ($1, $2, $3, $4, $5, $6, $7)`,
    [mail.to, mail.subject, mail.text, mail.code, mail.link, mail.from, mail.replyTo].map(
      (value) => value ?? null,
    ),
  );
}

/** How many codes went out within the last hour, to the address and to everybody. */
export async function codesSent(db: Queryable, to: string): Promise<{ toOne: number; toAll: number }> {
  const [sent] = await db.query<{ toOne: number; toAll: number }>(
    `select count(*) filter (where recipient = $1)::int as "toOne", count(*)::int as "toAll" from auth.mails
     where code is not null and sent_at > now() - interval '1 hour'`,
    [to],
  );
  return sent!;
}

/** All that stays of a code which a mail server takes, and no longer than it counts. */
export async function countCode(db: Queryable, to: string): Promise<void> {
  await db.query(`delete from auth.mails where sent_at < now() - interval '1 hour'`);
  await sendMail(db, { to, subject: '', text: '', code: '' });
}

/** Opens the mailbox where others reach the server. */
export const mailboxKey = ({ secret }: Keys) =>
  createHmac('sha256', secret).update('mailbox').digest('base64url');

/** The mailbox, newest first: a page for people, JSON for programs; `?to=` shows one address only. */
export function mailRoutes({ db, keys, origin }: Backend): Hono {
  return new Hono().get('/mail', ownHostOnly(origin, mailboxKey(keys)), async (c) => {
    const to = c.req.query('to')?.trim().toLowerCase();
    const mails = await db.query<SentMail>(
      `select recipient as "to", subject, body as text, code, link, sender as "from",
              reply_to as "replyTo", sent_at as "sentAt" from auth.mails
       where $1::text is null or recipient = $1 order by id desc limit 100`,
      [to ?? null],
    );
    const asJson = c.req.query('format') === 'json' || c.req.header('accept')?.includes('application/json');
    return asJson ? c.json(mails) : c.html(mailbox(mails));
  });
}

type SentMail = Required<Mail> & { sentAt: Date };

const mailbox = (mails: SentMail[]) =>
  page(
    'Correio',
    html`<p class="muted">Os e-mails que o Velmora enviaria ficam aqui, nesta máquina.</p>
      ${mails.length ? mails.map(card) : html`<p class="card">Nenhum e-mail ainda.</p>`}
      <script>
        // Whoever comes back to this tab looks for a new code.
        document.addEventListener('visibilitychange', () => document.hidden || location.reload());
      </script>`,
  );

const card = ({ to, subject, text, code, link, from, replyTo, sentAt }: SentMail) =>
  html`<article class="card">
    <header>
      <h2>${subject}</h2>
      <p class="muted">
        ${from && html`De ${from}, respostas para ${replyTo}<br />`}Para ${to}<br />${when.format(sentAt)}
      </p>
    </header>
    ${code && html`<div class="code">${code}</div>`}
    <p class="text">${text}</p>
    ${link && html`<a class="main" href="${link}">Abrir o link</a>`}
  </article>`;

const when = new Intl.DateTimeFormat('pt-BR', { dateStyle: 'short', timeStyle: 'short' });
