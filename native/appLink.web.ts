import { openOutside } from './links';

/** A browser can't tell whether the app is there, and shows nothing when it isn't. */
export const openInApp = (_appLink: string, webLink: string): Promise<void> => openOutside(webLink);
