import { Platform } from 'react-native';

type Outline = { outlineColor?: string; outlineWidth?: number; outlineOffset?: number };

/**
 * The ring around the control that the keyboard is on. Browsers draw it by themselves, and for the keyboard
 * only: this gives it our colour and width. On a phone the same style would be an outline that never goes.
 */
export function focusRing(color: string, offset = 2): Outline {
  return Platform.OS === 'web' ? { outlineColor: color, outlineWidth: 3, outlineOffset: offset } : {};
}
