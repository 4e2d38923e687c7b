import { Image, type ImageStyle } from 'react-native';

export interface PictureProps {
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
  return <Image source={{ uri: url }} aria-label={label} resizeMode={fit} blurRadius={blur} style={style} />;
}
