import type { Handler } from '../_shared/context.ts';
import { withHead } from '../_shared/pageHead.ts';

/**
 * The client pages as the site has them, with a head of their own: the web server sends requests for their addresses
 * here. This machine's server does the same by itself.
 */
export const handler: Handler = async (request, { admin, env }) => {
  const site = env('PUBLIC_URL') ?? '';
  const { pathname } = new URL(request.url);
  const path = pathname.replace(/^.*?\/page\//, '/');
  const page = await fetch(new URL('/index.html', site));
  const html = await withHead(await page.text(), path, env('SUPABASE_URL') ?? '', async (procedure, args) => {
    const { data } = await admin().rpc(procedure, args).throwOnError();
    return data as unknown;
  });
  return new Response(html, {
    status: page.status,
    headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-cache' },
  });
};
