import { lazy, type ComponentType } from 'react';

import { askAhead } from '@/lib/publico/ask';
import type { ClientPageName } from '@/supabase/functions/_shared/clientPages';

import type { PageProps } from './pageProps';

interface ClientPage {
  Page: ComponentType<PageProps>;
  /** Asks for what the page shows, so that both are loaded at the same time. */
  ahead?: (id: string) => void;
}

// A browser loads only the page that it shows. The app takes them from here too: what it imported by itself would be
// shared code then, and shared code comes with every page.
export const BookingPage = lazy(() => import('./agendar/BookingPage'));
export const VisitPage = lazy(() => import('./visita/ClientConfirmScreen'));
export const RatingPage = lazy(() => import('./avaliar/RatingPage'));
export const GiftPage = lazy(() => import('./vale/GiftPage'));
export const PayPage = lazy(() => import('./pagar/PayPage'));
export const QuotePage = lazy(() => import('./orcamento/QuotePage'));
export const ClassesPage = lazy(() => import('./aulas/ClassesPage'));
export const ClassBookingPage = lazy(() => import('./aulas/ClassBookingPage'));
export const QueuePage = lazy(() => import('./fila/FilaPublica'));
export const CheckinPage = lazy(() => import('./checkin/CheckinPublico'));
export const FormPage = lazy(() => import('./ficha/FormPage'));
export const HistoryPage = lazy(() => import('./historico/HistoryPage'));
export const UnsubscribePage = lazy(() => import('./descadastrar/UnsubscribePage'));
export const DirectoryPage = lazy(() => import('./diretorio/DirectoryPage'));
export const StorefrontPage = lazy(() => import('./vitrine/StorefrontPage'));
export const AccountantPage = lazy(() => import('./contabil/PublicAccountant'));
export const CatalogPage = lazy(() => import('./catalogo/CatalogoPublico'));

/** The client pages by the first part of their address. */
export const PAGES: Record<ClientPageName, ClientPage> = {
  agendar: {
    Page: BookingPage,
    ahead: (slug) => {
      askAhead('get_public_agenda', { p_slug: slug });
      askAhead('get_page_style', { p_slug: slug });
      askAhead('get_brand', { p_slug: slug });
    },
  },
  diretorio: { Page: DirectoryPage },
  p: { Page: StorefrontPage, ahead: (slug) => askAhead('get_public_agenda', { p_slug: slug }) },
  c: {
    Page: VisitPage,
    ahead: (token) => {
      askAhead('get_booking', { p_token: token });
      askAhead('get_page_style_by_token', { p_token: token });
    },
  },
  avaliar: {
    Page: RatingPage,
    ahead: (token) => askAhead('get_rating', { p_token: token }),
  },
  vale: {
    Page: GiftPage,
    ahead: (code) => askAhead('get_gift_card', { p_code: code }),
  },
  pagar: { Page: PayPage },
  o: { Page: QuotePage, ahead: (token) => askAhead('get_quote', { p_token: token }) },
  fila: {
    Page: QueuePage,
    ahead: (slug) => {
      askAhead('get_queue', { p_slug: slug });
      askAhead('get_brand', { p_slug: slug });
    },
  },
  checkin: {
    Page: CheckinPage,
    ahead: (slug) => {
      askAhead('get_checkin', { p_slug: slug });
      askAhead('get_brand', { p_slug: slug });
    },
  },
  ficha: { Page: FormPage, ahead: (token) => askAhead('get_intake', { p_token: token }) },
  h: { Page: HistoryPage, ahead: (token) => askAhead('get_client_portal', { p_token: token }) },
  aulas: {
    Page: ClassesPage,
    ahead: (slug) => {
      askAhead('get_public_classes', { p_slug: slug });
      askAhead('get_brand', { p_slug: slug });
    },
  },
  descadastrar: { Page: UnsubscribePage },
  aula: { Page: ClassBookingPage, ahead: (token) => askAhead('get_class_booking', { p_token: token }) },
  contabil: {
    Page: AccountantPage,
    ahead: (token) => askAhead('get_accountant_share', { p_token: token }),
  },
  catalogo: {
    Page: CatalogPage,
    ahead: (slug) => askAhead('get_public_catalog', { p_slug: slug }),
  },
};
