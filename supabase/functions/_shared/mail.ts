import { createTransport, type Transporter } from 'nodemailer';

export interface Mail {
  to: string;
  /** The name that the reader sees; the address behind it is the service's own. */
  from: string;
  replyTo?: string;
  subject: string;
  text: string;
  html: string;
  /** The page on which the reader ends these mails; mail programs show it too. */
  unsubscribe?: string;
}

/** Gives false for an address that takes no mail, now or later; throws when no mail can leave at present. */
export type SendMail = (mail: Mail) => Promise<boolean>;

/**
 * Sends through the mail server of the settings SMTP_HOST, SMTP_USER, SMTP_PASSWORD and SMTP_SENDER, its address.
 * SMTP_PORT is 465 when not given: hosted functions reach no other.
 */
export function smtp(env: (name: string) => string | undefined): SendMail {
  let server: Transporter | undefined;
  return async ({ from, unsubscribe, ...mail }) => {
    const [host, address] = [env('SMTP_HOST'), env('SMTP_SENDER')];
    if (!host || !address) throw new Error('No mail server is set: SMTP_HOST and SMTP_SENDER are missing');
    const port = Number(env('SMTP_PORT') || 465);
    const user = env('SMTP_USER');
    server ??= createTransport({
      host,
      port,
      secure: port === 465,
      pool: true,
      auth: user ? { user, pass: env('SMTP_PASSWORD') } : undefined,
      connectionTimeout: 10_000,
      socketTimeout: 30_000,
    });
    try {
      await server.sendMail({
        ...mail,
        from: { name: from, address },
        list: unsubscribe ? { unsubscribe } : {},
      });
      return true;
    } catch (error) {
      const { code, responseCode = 0 } = error as { code?: string; responseCode?: number };
      if (code === 'EENVELOPE' && responseCode >= 500) return false;
      throw error;
    }
  };
}
