import type { CSSProperties } from 'react';

import { pictureUrl } from '@/lib/publico/pictureUrl';

import type { PictureProps } from './Picture';

export function Picture({ url, label = '', fit, blur, style }: PictureProps) {
  const look: CSSProperties = {
    ...(style as CSSProperties),
    maxWidth: 'none',
    objectFit: fit === 'stretch' ? 'fill' : fit,
    filter: blur ? `blur(${blur}px)` : undefined,
  };
  // Some browsers begin to load with the address: that it can wait has to be said before.
  return <img loading="lazy" src={pictureUrl(url)} alt={label} decoding="async" style={look} />;
}
