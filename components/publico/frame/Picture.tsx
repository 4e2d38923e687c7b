import { Image, type ImageStyle } from 'react-native';

import { pictureUrl } from '@/lib/publico/pictureUrl';

export interface PictureProps {
  /** As the backend gives it. A browser loads it once it comes into view. */
  url: string;
  /** What a screen reader says; nothing for an ornament. */
  label?: string;
  fit: 'cover' | 'contain' | 'stretch';
  /** Radius. */
  blur?: number;
  /** Sizes, place and corners: what both platforms read alike. */
  style: Pick<ImageStyle, 'position' | 'left' | 'top' | 'borderRadius'> & { width: number; height: number };
}

export function Picture({ url, label, fit, blur, style }: PictureProps) {
  return (
    <Image
      source={{ uri: pictureUrl(url) }}
      aria-label={label}
      resizeMode={fit}
      blurRadius={blur}
      style={style}
    />
  );
}
