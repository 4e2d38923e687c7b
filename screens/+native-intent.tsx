import { isHeld } from '@/lib/home/held';
import { screenOfFile } from '@/lib/home/openedFile';

/**
 * Called with each link that opens the app, before its screen is looked up. What follows the "#" are tokens of a
 * sign-in, which the router has no use for. None leads away from a locked panel.
 */
export function redirectSystemPath({ path }: { path: string }): string {
  return isHeld() ? '/painel' : (screenOfFile(path) ?? path.split('#')[0] ?? '');
}
