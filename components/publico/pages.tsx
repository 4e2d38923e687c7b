import { lazy, type ComponentType } from 'react';

export type PageQuery = Partial<Record<string, string>>;

export interface PageProps {
  /** What follows the page's own name in the address: the business, or the token of a personal link. */
  id: string;
  query: PageQuery;
}

// A browser loads only the page that it shows. The app takes them from here too: what it imported by itself would be
// shared code then, and shared code comes with every page.
export const BookingPage = lazy(() => import('./agendar/BookingPage'));
export const VisitPage = lazy(() => import('./visita/ClientConfirmScreen'));

/** The client pages by the first part of their address. */
export const PAGES: Partial<Record<string, ComponentType<PageProps>>> = {
  agendar: BookingPage,
  c: VisitPage,
};
