import type { Handler } from '../_shared/context.ts';

interface Business {
  professional: string;
  photo: string | null;
}

/**
 * What a phone needs to keep the page of a business among its apps. The page links it as `/m/<business>.webmanifest`
 * at its own address, which a browser asks for: the web server sends those requests here.
 */
export const handler: Handler = async (request, { admin, env }) => {
  const name = new URL(request.url).pathname.split('/').pop() ?? '';
  const slug = name.replace(/\.webmanifest$/, '');
  const db = admin();
  const [agenda, brand] = await Promise.all([
    db.rpc('get_public_agenda', { p_slug: slug }).throwOnError(),
    db.rpc('get_brand', { p_slug: slug }).throwOnError(),
  ]);
  const business = agenda.data as Business | null;
  if (!business) return new Response('Not found', { status: 404 });

  const { professional, photo } = business;
  const start = `/p/${encodeURIComponent(slug)}`;
  const manifest = {
    id: start,
    name: professional,
    short_name: professional.split(' ')[0],
    lang: 'pt-BR',
    start_url: start,
    scope: '/',
    display: 'standalone',
    background_color: '#F6F8F5',
    theme_color: (brand.data as string | null) ?? '#F6F8F5',
    icons: [
      { src: photo ? icon(photo, env('SUPABASE_URL')) : '/icon.svg', type: 'image/svg+xml', sizes: 'any' },
    ],
  };
  return new Response(JSON.stringify(manifest), {
    headers: { 'content-type': 'application/manifest+json', 'cache-control': 'public, max-age=3600' },
  });
};

function icon(photo: string, backend?: string): string {
  const address = new URL(photo, backend);
  address.searchParams.set('icon', '1');
  return address.href;
}
