import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What opens the app: a link, or what another app shares. */
export interface Intent {
  link?: string;
  shared?: { type: string; text?: string; file?: string };
}

/** What the generated Android project says: the stand-ins have no opinion of their own about it. */
const read = (file: string) => readFileSync(join(process.env.PROJECT ?? '', file), 'utf8');

export const declares = (permission: string): boolean =>
  read('AndroidManifest.xml').includes(`android.permission.${permission}"`);

/**
 * What the app finds when Android had ended it. The system gives the activity the intent of last time, and hands it the
 * new one before the toolkit listens.
 */
export function intentAfterEnd(old: Intent, next: Intent): Intent {
  const activity = read('java/br/com/velmora/MainActivity.kt');
  if (/onNewIntent\(intent: Intent\) \{\s*setIntent\(intent\)/.test(activity)) return next;
  return activity.includes('setIntent(Intent(Intent.ACTION_MAIN))') ? {} : old;
}
