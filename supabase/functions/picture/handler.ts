import type { Handler } from '../_shared/context.ts';

/**
 * The pictures of the public pages, open to everybody: `/picture/<business>` and `/picture/<business>/<product>`. With
 * `icon` the picture is wrapped as a drawing, the form in which every browser takes the icon of a page.
 */
export const handler: Handler = async (request, { admin }) => {
  const { pathname, searchParams } = new URL(request.url);
  const [slug, product = null] = pathname.split('/picture/')[1]?.split('/').map(decode) ?? [];
  if (!slug || `${slug}${product}`.includes('\0')) return missing();
  const { data, error } = await admin().rpc('get_picture', { p_slug: slug, p_product: product });
  if (error) throw error;

  const [, type, base64] = PICTURE.exec(String(data)) ?? [];
  if (!type || !base64) return missing();
  const isIcon = searchParams.has('icon');
  const body = isIcon ? drawing(`data:${type};base64,${base64}`) : bytes(base64);
  return new Response(body, {
    headers: {
      'content-type': isIcon ? 'image/svg+xml' : type,
      // The address changes with the picture.
      'cache-control': searchParams.has('v') ? 'public, max-age=31536000, immutable' : 'public, max-age=3600',
      'x-content-type-options': 'nosniff',
    },
  });
};

/** What a device stored may be anything; only pictures without scripts leave from here. */
const PICTURE = /^data:(image\/(?:jpeg|png|webp));base64,([A-Za-z0-9+/]+=*)$/;

const missing = () => new Response('Not found', { status: 404 });

const bytes = (base64: string) => Uint8Array.from(atob(base64), (sign) => sign.charCodeAt(0));

const drawing = (picture: string) =>
  '<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" viewBox="0 0 512 512">' +
  `<image href="${picture}" width="512" height="512" preserveAspectRatio="xMidYMid slice"/></svg>`;

function decode(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    return part;
  }
}
