import { useImperativeHandle } from 'react';
import { Image } from 'react-native';

import type { SvgPictureProps } from './svgPicture';

export function SvgPicture({ svg, size, ref }: SvgPictureProps) {
  const uri = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  useImperativeHandle(ref, () => ({ toPng: (side) => paint(uri, side) }));
  return <Image source={{ uri }} style={{ width: size, height: size }} />;
}

async function paint(uri: string, side: number): Promise<string> {
  const picture = new window.Image();
  picture.src = uri;
  await picture.decode();
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = side;
  canvas.getContext('2d')!.drawImage(picture, 0, 0, side, side);
  return canvas.toDataURL('image/png');
}
