import type { SendMail } from '../../supabase/functions/_shared/mail';

/** What the modules of the local backend share. Each of them exports one factory that takes a `Backend`. */

export interface Queryable {
  /** Runs one statement; parameters are bound as text unless the statement casts them. */
  query<Row = Record<string, unknown>>(sql: string, params?: unknown[]): Promise<Row[]>;
  /** Runs a script of several statements without parameters. */
  exec(sql: string): Promise<void>;
}

export interface Db extends Queryable {
  /** Inside `work` only the handle given may be used: the embedded database has one connection. */
  transaction<T>(work: (tx: Queryable) => Promise<T>): Promise<T>;
  /** Calls back with the payload of each `pg_notify` on the channel. */
  listen(channel: string, onMessage: (payload: string) => void): Promise<void>;
  close(): Promise<void>;
}

export type Role = 'anon' | 'authenticated' | 'service_role';

/** Who sends a request: the claims of the access token, or a stranger with the publishable key. */
export interface Caller {
  role: Role;
  /** Claims as the row policies read them, `sub` being the user's id. */
  claims: Claims;
}

export interface Claims {
  sub?: string;
  role: Role;
  email?: string;
  session_id?: string;
  amr?: { method: string; timestamp: number }[];
  iat?: number;
  exp?: number;
  [claim: string]: unknown;
}

/** Made at the first start and kept beside the data, readable by their owner only. */
export interface Keys {
  publishable: string;
  /** Signs access tokens, links to files and the like. */
  secret: string;
  /** Lets server functions act above the row policies. */
  service: string;
}

export interface Backend {
  db: Db;
  keys: Keys;
  /** The folder of the data: stored files lie in `objects/`. */
  folder: string;
  /** The address at which app, pages and backend are served, without a final slash. */
  origin: string;
  /** The same server, as this machine reaches it by itself. */
  url: string;
  /** Sends mail; without it a mailbox shows what would be sent. */
  mailServer?: SendMail;
  /** The e-mail address of the account that runs the service. */
  admin?: string;
}
