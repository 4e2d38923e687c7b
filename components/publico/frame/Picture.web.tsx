import type { CSSProperties } from 'react';

import type { PictureProps } from './Picture';

export function Picture({ url, label = '', fit, blur, style }: PictureProps) {
  const look: CSSProperties = {
    ...(style as CSSProperties),
    maxWidth: 'none',
    objectFit: fit === 'stretch' ? 'fill' : fit,
    filter: blur ? `blur(${blur}px)` : undefined,
  };
  return <img src={url} alt={label} decoding="async" style={look} />;
}
