import type { ImageRef } from 'expo-image-manipulator';

import { device } from './device';

/** Fills what can be seen through: a JPEG would show black there. */
export const whiteGround = (image: ImageRef): void => device?.whiteGround(image);
