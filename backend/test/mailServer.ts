/*
 * Plays a mail server on a free local port and gives a sendMail that is set up to use it. Each
 * connection switches between reading commands and collecting a mail, and finished mails land in
 * one list shared by all connections.
 */
import { createServer, type AddressInfo, type Socket } from 'node:net';

import { smtp, type SendMail } from '../../supabase/functions/_shared/mail';

export interface MailServer {
  sendMail: SendMail;
  /** The mails that it took, as they came, readable but for accents. */
  mails: string[];
  stop(): void;
}

const REFUSALS = [
  ['gone@', '550 unknown'],
  ['late@', '451 later'],
] as const;

/** A mail server that takes everything, but knows nobody called "gone" and has no time for "late". */
export async function startMailServer(): Promise<MailServer> {
  const mails: string[] = [];
  const open: Socket[] = [];
  const server = createServer((socket) => {
    open.push(socket);
    // Null while commands are read, a string from DATA until the mail ends.
    let mail: string | null = null;
    socket.write('220 ready\r\n');
    socket.on('data', (data) => {
      const text = data.toString();
      if (mail !== null) {
        mail += text;
        // A mail may arrive in several pieces; a dot alone on a line ends it.
        if (!mail.endsWith('\r\n.\r\n')) return;
        // Soft line breaks go first: decoding =3D at the end of a line would otherwise make a new
        // one.
        mails.push(mail.replace(/=\r\n/g, '').replace(/=3D/g, '='));
        mail = null;
        return socket.write('250 taken\r\n');
      }
      if (text.startsWith('DATA')) mail = '';
      const refusal = REFUSALS.find(([who]) => text.includes(who))?.[1];
      socket.write(`${mail === '' ? '354 go on' : (refusal ?? '250 ok')}\r\n`);
    });
    socket.on('error', () => undefined);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const settings: Record<string, string> = {
    SMTP_HOST: '127.0.0.1',
    SMTP_PORT: `${(server.address() as AddressInfo).port}`,
    SMTP_SENDER: 'correio@velmora.test',
  };
  return {
    sendMail: smtp((name) => settings[name]),
    mails,
    stop() {
      server.close();
      // Closing the server ends no open connection.
      open.forEach((socket) => socket.destroy());
    },
  };
}
