import { openOutside } from './links';

/** Opens a link in the app that it belongs to, or its page on the web when the phone doesn't have that app. */
export async function openInApp(appLink: string, webLink: string): Promise<void> {
  try {
    // Simply tried: the phone tells whether an app is there only about those named in the manifest.
    await openOutside(appLink);
  } catch {
    await openOutside(webLink);
  }
}
