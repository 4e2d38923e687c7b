import type { ImageRef } from 'expo-image-manipulator';

/** Fills what can be seen through: a JPEG would show black there. */
export function whiteGround(image: ImageRef): void {
  const { canvas } = image as unknown as { canvas: HTMLCanvasElement };
  const pen = canvas.getContext('2d')!;
  pen.globalCompositeOperation = 'destination-over';
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, canvas.width, canvas.height);
}
