export type PageQuery = Partial<Record<string, string>>;

export interface PageProps {
  /** What follows the page's own name in the address: the business, or the token of a personal link. */
  id: string;
  query: PageQuery;
}
