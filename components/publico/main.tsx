import { createRoot } from 'react-dom/client';

import { PAGES } from './pages';
import { arrive, PublicApp } from './PublicApp';

/** "Abrindo…" stands until the page can show itself. */
export async function openClientPages() {
  const first = arrive();
  await PAGES[first.name].Page.load().catch(() => undefined); // asked for again, and told, by the page
  createRoot(document.getElementById('root')!).render(<PublicApp first={first} />);
}
