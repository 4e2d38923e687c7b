import { lazy, type ComponentType } from 'react';

import { askAhead } from '@/lib/publico/ask';
import type { ClientPageName } from '@/supabase/functions/_shared/clientPages';

import type { PageProps } from './pageProps';

interface Part<Props> {
  default: ComponentType<Props>;
}

/**
 * A page whose script comes with the first look at it, or before that by `load`. Then it shows at once: React holds back
 * whatever follows a loading card until that has stood for 300 ms.
 */
function page<Props>(part: () => Promise<Part<Props>>) {
  let there: Part<Props> | undefined;
  const atOnce = { then: (show: (part: Part<Props>) => void) => there && show(there) };
  const Page = lazy(() => (there ? (atOnce as unknown as Promise<Part<Props>>) : part()));
  return Object.assign(Page, {
    load: async () => {
      there = await part();
    },
  });
}

// A browser loads only the page that it shows. The app takes them from here too: what it imported by itself would be
// shared code then, and shared code comes with every page.
export const BookingPage = page(() => import('./agendar/BookingPage'));
export const VisitPage = page(() => import('./visita/ClientConfirmScreen'));
export const RatingPage = page(() => import('./avaliar/RatingPage'));
export const GiftPage = page(() => import('./vale/GiftPage'));
export const PayPage = page(() => import('./pagar/PayPage'));
export const QuotePage = page(() => import('./orcamento/QuotePage'));
export const ClassesPage = page(() => import('./aulas/ClassesPage'));
export const ClassBookingPage = page(() => import('./aulas/ClassBookingPage'));
export const QueuePage = page(() => import('./fila/FilaPublica'));
export const CheckinPage = page(() => import('./checkin/CheckinPublico'));
export const FormPage = page(() => import('./ficha/FormPage'));
export const HistoryPage = page(() => import('./historico/HistoryPage'));
export const UnsubscribePage = page(() => import('./descadastrar/UnsubscribePage'));
export const DirectoryPage = page(() => import('./diretorio/DirectoryPage'));
export const StorefrontPage = page(() => import('./vitrine/StorefrontPage'));
export const AccountantPage = page(() => import('./contabil/PublicAccountant'));
export const CatalogPage = page(() => import('./catalogo/CatalogoPublico'));

interface ClientPage {
  Page: ComponentType<PageProps> & { load: () => Promise<void> };
  /** Asks for what it shows beside the record that `CLIENT_PAGES` names, so that all is on its way at the same time. */
  ahead?: (id: string) => void;
}

const brand = (slug: string) => askAhead('get_brand', { p_slug: slug });

/** The client pages by the first part of their address. */
export const PAGES: Record<ClientPageName, ClientPage> = {
  agendar: {
    Page: BookingPage,
    ahead: (slug) => {
      askAhead('get_page_style', { p_slug: slug });
      brand(slug);
    },
  },
  diretorio: { Page: DirectoryPage },
  p: { Page: StorefrontPage },
  c: { Page: VisitPage, ahead: (token) => askAhead('get_page_style_by_token', { p_token: token }) },
  avaliar: { Page: RatingPage },
  vale: { Page: GiftPage, ahead: (code) => askAhead('get_gift_card', { p_code: code }) },
  pagar: { Page: PayPage },
  o: { Page: QuotePage },
  fila: { Page: QueuePage, ahead: brand },
  checkin: { Page: CheckinPage, ahead: brand },
  ficha: { Page: FormPage },
  h: { Page: HistoryPage },
  aulas: { Page: ClassesPage, ahead: brand },
  descadastrar: { Page: UnsubscribePage },
  aula: { Page: ClassBookingPage },
  contabil: { Page: AccountantPage, ahead: (token) => askAhead('get_accountant_share', { p_token: token }) },
  catalogo: { Page: CatalogPage },
};
