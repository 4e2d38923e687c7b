import type { Handler } from '../_shared/context.ts';

import { mailFor, type Campaign, type Reader, type Sender } from './mailFor.ts';

/** So many mails a call, which has to end in time; so many of them at once. */
const MOST = 50;
const TOGETHER = 10;

interface Claim extends Sender {
  mails: Reader[];
  /** Sent by a call whose answer may have been lost. */
  before: number;
  next: string[];
  rest: string[];
}

/**
 * Sends an e-mail to clients of the caller. Answers how many have it, who of them is left for another call (`next`),
 * and who for another day (`rest`). Under the same `id` nobody gets a second one.
 */
export const handler: Handler = async (request, { userId, admin, sendMail, env }) => {
  if (!userId) return Response.json({ error: 'entre na sua conta' }, { status: 401 });
  const campaign = read(await request.json().catch(() => null));
  if (!campaign) return Response.json({ error: 'campanha inválida' }, { status: 400 });

  const publicUrl = env('PUBLIC_URL');
  if (!publicUrl) throw new Error('PUBLIC_URL is not set: no mail leaves without a link to unsubscribe');

  const db = admin();
  const of = { p_user: userId, p_campaign: campaign.id };
  const { data, error } = await db.rpc('claim_campaign_mails', {
    ...of,
    p_clients: campaign.clientIds,
    p_most: MOST,
  });
  if (error) throw error;
  const claim = data as Claim | null;
  if (!claim) return Response.json({ error: 'falta o endereço público' }, { status: 409 });

  let waiting = claim.mails;
  let sent = 0;
  let failure: unknown;
  while (waiting.length > 0 && !failure) {
    const group = waiting.slice(0, TOGETHER);
    const tries = await Promise.allSettled(
      group.map(async (reader) => sendMail(mailFor(campaign, claim, reader, publicUrl))),
    );
    const isOver = (_: unknown, place: number) => tries[place]?.status === 'fulfilled';
    const done = group.filter(isOver);
    sent += tries.filter((one) => one.status === 'fulfilled' && one.value).length;
    failure = tries.find((one) => one.status === 'rejected')?.reason;
    waiting = waiting.filter((reader) => !done.includes(reader));
    await db
      .rpc('settle_campaign_mails', {
        ...of,
        p_done: done.map(({ to }) => to),
        p_free: failure ? waiting.map(({ to }) => to) : [],
      })
      .throwOnError();
  }
  if (failure) console.error(failure);
  if (failure && sent === 0) return Response.json({ error: 'o correio não respondeu' }, { status: 502 });
  const next = [...waiting.map(({ client }) => client), ...claim.next];
  return Response.json({ sent: sent + claim.before, rest: claim.rest, next });
};

/** Without an id of its own, each request is a campaign by itself. */
function read(body: unknown): (Campaign & { id: string; clientIds: string[] }) | null {
  const { id = crypto.randomUUID(), clientIds, subject, message } = (body ?? {}) as Record<string, unknown>;
  const areTexts = [id, subject, message].every((text) => typeof text === 'string' && text.trim() !== '');
  const areIds = Array.isArray(clientIds) && clientIds.every((client) => typeof client === 'string');
  if (!areTexts || !areIds) return null;
  // Other campaigns wait while the clients of this one are looked up.
  return { id, clientIds: [...new Set(clientIds)], subject, message } as ReturnType<typeof read>;
}
