import type { Link } from '@/lib/home/address';

export interface HelpItem {
  q: string;
  /** Plain text; menu paths as the menus write them, joined by " › ". */
  a: string;
  /** The screen that the answer speaks of, and the words of the button that opens it. */
  href?: Link;
  link?: string;
}

export interface HelpSection {
  id: string;
  title: string;
  items: HelpItem[];
}
