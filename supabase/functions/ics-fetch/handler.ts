import type { Handler } from '../_shared/context.ts';

import { download, Refusal } from './download.ts';

/** Reads a calendar for the app: a browser may not read other people's servers. Answers {text} or {error}. */
export const handler: Handler = async (request, { userId }) => {
  if (!userId) return Response.json({ error: 'entre na sua conta' }, { status: 401 });
  const body: { url?: unknown } | null = await request.json().catch(() => null);
  try {
    return Response.json({ text: await download(String(body?.url)) });
  } catch (error) {
    if (error instanceof Refusal) return Response.json({ error: error.message });
    return Response.json({ error: 'não foi possível abrir esse endereço' });
  }
};
