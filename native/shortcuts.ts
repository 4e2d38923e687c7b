import { device, type Shortcut } from './device';

/** Sets the menu that a long press on the app's icon opens. Each entry opens its link. */
export async function setShortcuts(shortcuts: Shortcut[]): Promise<void> {
  await device?.setShortcuts(shortcuts);
}
