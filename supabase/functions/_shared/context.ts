import { createClient, type SupabaseClient } from '@supabase/supabase-js';

import { smtp, type SendMail } from './mail.ts';

/** What a server function gets beside the request; the same hosted and on this machine. */
export interface Context {
  /**
   * The signed-in caller; null for a stranger, who only reaches functions with `verify_jwt = false`, and for a blocked
   * account.
   */
  userId: string | null;
  /** A client above the row policies: every query of it has to name the user. */
  admin(): SupabaseClient;
  /** Through a mail server by its settings; on this machine into its mailbox. */
  sendMail: SendMail;
  env(name: string): string | undefined;
}

export type Handler = (request: Request, context: Context) => Response | Promise<Response>;

declare const Deno: {
  serve(answer: (request: Request) => Promise<Response>): void;
  env: { get(name: string): string | undefined };
};

const cors = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': 'authorization, apikey, content-type, x-client-info',
};

/** The client that `admin` gives. `realtime` is for places without a WebSocket of their own. */
export function adminClient(env: Context['env'], realtime?: { transport: never }): SupabaseClient {
  return createClient(env('SUPABASE_URL') ?? '', secretKey(env), {
    auth: { persistSession: false, autoRefreshToken: false },
    realtime,
  });
}

/** A blocked account is nobody, as it is for the row policies. */
export async function unlessBlocked(admin: SupabaseClient, userId: string | null): Promise<string | null> {
  if (!userId) return null;
  const { data: blocked } = await admin.rpc('is_blocked', { p_user: userId }).throwOnError();
  return blocked === false ? userId : null;
}

/** Projects have named keys; the single older one is being retired. */
function secretKey(env: Context['env']): string {
  const keys = JSON.parse(env('SUPABASE_SECRET_KEYS') || '{}') as { default?: string };
  return keys.default ?? env('SUPABASE_SERVICE_ROLE_KEY') ?? '';
}

/** Without an answer of ours the service gives its own, which a browser keeps from the app. */
function failed(error: unknown): Response {
  console.error(error);
  return Response.json({ error: 'não deu certo agora' }, { status: 500 });
}

/** Runs a handler as a hosted function, where nothing else answers the browser's questions about other origins. */
export function serve(handler: Handler): void {
  const env = (name: string) => Deno.env.get(name);
  const admin = () => adminClient(env);
  const sendMail = smtp(env);

  // With `verify_jwt = false` nobody has looked at the token before, so the sign-in service is asked.
  async function userOf(request: Request): Promise<string | null> {
    const token = request.headers.get('authorization')?.replace(/^bearer /i, '');
    if (!token) return null;
    return unlessBlocked(admin(), (await admin().auth.getUser(token)).data.user?.id ?? null);
  }

  Deno.serve(async (request) => {
    if (request.method === 'OPTIONS') return new Response(null, { headers: cors });
    const answer = await userOf(request)
      .then((userId) => handler(request, { userId, admin, sendMail, env }))
      .catch(failed);
    const headers = new Headers(answer.headers);
    for (const [name, value] of Object.entries(cors)) headers.set(name, value);
    return new Response(answer.body, { status: answer.status, headers });
  });
}
