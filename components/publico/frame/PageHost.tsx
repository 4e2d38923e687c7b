import { createContext } from 'react';

import { openOutside } from '@/native/links';
import { settings } from '@/native/settings';

interface Host {
  /** Leads to another page of the business, such as "/c/<token>". With `replace`, going back leaves out this one. */
  open: (path: string, how?: { replace: boolean }) => void;
  /** Heights at the top and at the bottom that the phone keeps for itself. */
  top: number;
  bottom: number;
}

/** What the surroundings do for a client page: a browser by default, the app when the page is opened inside it. */
export const PageHost = createContext<Host>({
  open: (path) => void openOutside(settings.publicBase + path),
  top: 0,
  bottom: 0,
});
