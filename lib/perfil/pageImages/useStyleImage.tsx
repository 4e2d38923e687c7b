import { useEffect, useState } from 'react';

import { cacheFetch, cacheGet } from '@/native/pictureCache';

import type { StyleImage } from '../pageStyle';

/** The address at which a picture of the page style can be shown; null until it is known. */
export function useStyleImage(image: StyleImage | null): string | null {
  const { local = null, url = null, path = null } = image ?? {};
  const [address, setAddress] = useState<string | null>(null);
  useEffect(() => {
    let current = true;
    resolveStyleImage({ local, url, path }).then(
      (found) => current && setAddress(found),
      () => undefined, // the one before stays
    );
    return () => {
      current = false;
    };
  }, [local, url, path]);
  return image && address;
}

type Places = Pick<StyleImage, 'local' | 'url' | 'path'>;

/** The copy on this device, if there is one: it shows at once, and without a network. */
export async function resolveStyleImage({ local, url, path }: Places): Promise<string | null> {
  const own = local && (await cacheGet(local).catch(() => null));
  if (own) return own;
  if (!url?.startsWith('http')) return url;
  return (await cacheFetch(urlKey(path ?? url), url).catch(() => null)) ?? url;
}

/** What the copy of a picture of the web is called. */
export const urlKey = (place: string): string => `u_${place.replace(/[^\w-]/g, '_').slice(-90)}`;
