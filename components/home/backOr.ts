import { router, type Href } from 'expo-router';

/** Leaves a screen that may have been opened from a widget, a shortcut or a link, with nothing to go back to. */
export function backOr(href: Href): void {
  if (router.canGoBack()) router.back();
  else router.replace(href);
}
