import {
  ImageManipulator,
  SaveFormat,
  type ImageManipulatorContext,
  type SaveOptions,
} from 'expo-image-manipulator';
import {
  CameraType,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  type ImagePickerOptions,
} from 'expo-image-picker';

import { whiteGround } from './whiteGround';

export type PictureSource = 'library' | 'camera';

export interface Picture {
  uri: string;
  /** In pixels; 0 when the device does not say. */
  width: number;
  height: number;
}

interface Encoded extends Picture {
  base64: string;
}

export interface Cut {
  originX: number;
  originY: number;
  width: number;
  height: number;
}

/** Lets the person choose or take a picture. Null when they give up. */
export async function pickPicture(
  source: PictureSource,
  /** For a picture of the person: the front camera, and a phone asks which square to keep. */
  { portrait = false } = {},
): Promise<Picture | 'denied' | null> {
  if (source === 'camera' && !(await requestCameraPermissionsAsync()).granted) return 'denied';
  const options: ImagePickerOptions = {
    mediaTypes: ['images'],
    quality: 1,
    ...(portrait && { allowsEditing: true, aspect: [1, 1], cameraType: CameraType.front }),
  };
  const { assets } = await (source === 'camera'
    ? launchCameraAsync(options)
    : launchImageLibraryAsync(options));
  const picture = assets?.[0];
  return picture ? { uri: picture.uri, width: picture.width, height: picture.height } : null;
}

/** Makes a JPEG of a picture: the part to keep, then the width that it gets. */
export function toJpeg(
  uri: string,
  { cut, width, quality }: { cut?: Cut; width: number; quality: number },
): Promise<Encoded> {
  const work = ImageManipulator.manipulate(uri);
  if (cut) work.crop(cut);
  return encode(work.resize({ width }), { format: SaveFormat.JPEG, compress: quality });
}

/** Makes a PNG, in which what can be seen through stays so. */
export const toPng = (uri: string, width: number): Promise<Encoded> =>
  encode(ImageManipulator.manipulate(uri).resize({ width }), { format: SaveFormat.PNG });

async function encode(work: ImageManipulatorContext, options: SaveOptions): Promise<Encoded> {
  const image = await work.renderAsync();
  if (options.format === SaveFormat.JPEG) whiteGround(image);
  const saved = await image.saveAsync({ ...options, base64: true });
  work.release();
  image.release();
  if (!saved.base64) throw new Error('The device made no picture');
  return { uri: saved.uri, width: saved.width, height: saved.height, base64: saved.base64 };
}
