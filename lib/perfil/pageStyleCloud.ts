import { normalizeStyle, type Background, type PageStyle, type StyleImage } from './pageStyle';

type CloudImage<Image> = Omit<Image, 'local'>;

/** What the backend and the public pages get: only pictures that have an address on the web. */
interface CloudStyle extends Omit<PageStyle, 'bg' | 'logo'> {
  bg: CloudImage<Background> | null;
  logo: CloudImage<StyleImage> | null;
}

export const toCloud = (style: PageStyle): CloudStyle => ({
  ...style,
  bg: uploaded(style.bg),
  logo: uploaded(style.logo),
});

/** The style that came from the backend, with what only this device has of its pictures. */
export function mergeStyle(cloud: unknown, mine?: PageStyle | null): PageStyle | null {
  if (cloud === null || cloud === undefined) return mine ?? null;
  const style = normalizeStyle(cloud);
  return { ...style, bg: mergeImage(style.bg, mine?.bg), logo: mergeImage(style.logo, mine?.logo) };
}

function uploaded<Image extends StyleImage>(image: Image | null): CloudImage<Image> | null {
  if (!image?.url?.startsWith('http')) return null;
  const { local: _local, ...rest } = image;
  return rest;
}

function mergeImage<Image extends StyleImage>(theirs: Image | null, mine?: Image | null): Image | null {
  if (!mine?.local) return theirs;
  const waits = !mine.url;
  if (!theirs) return waits ? mine : null;
  return mine.path && mine.path === theirs.path ? { ...theirs, local: mine.local } : theirs;
}
