import { Suspense, useEffect, useState } from 'react';

import { askAhead } from '@/lib/publico/ask';
import { isClientPage } from '@/lib/publico/isClientPage';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { CLIENT_PAGES, type ClientPageName } from '@/supabase/functions/_shared/clientPages';

import { LoadingCard } from './frame/LoadingCard';
import { PageHost } from './frame/PageHost';
import { PublicPage } from './frame/PublicPage';
import { PAGES } from './pages';
import { Reload } from './Reload';

/** The pages that clients open by a link, in a browser. */
export function PublicApp({ first }: { first: Address }) {
  const [address, setAddress] = useState(first);

  useEffect(() => {
    const follow = () => setAddress(arrive());
    window.addEventListener('popstate', follow);
    return () => window.removeEventListener('popstate', follow);
  }, []);

  /** From one client page to the next nothing is loaded anew. */
  const open = (path: string, how?: { replace: boolean }) => {
    const next = new URL(path, location.origin);
    if (!isClientPage(next)) return location.assign(next);
    if (how?.replace) history.replaceState(null, '', next);
    else history.pushState(null, '', next);
    setAddress(arrive());
  };

  const { name, id, query } = address;
  const { Page } = PAGES[name];
  return (
    <ThemeProvider>
      <PageHost value={{ open, top: 0, bottom: 0 }}>
        <Reload>
          <Suspense
            fallback={
              <PublicPage title="Velmora">
                <LoadingCard />
              </PublicPage>
            }
          >
            <Page key={name + id} id={id} query={query} />
          </Suspense>
        </Reload>
      </PageHost>
    </ThemeProvider>
  );
}

type Address = ReturnType<typeof arrive>;

/** The page at the address in the browser, whose contents are asked for at once. Only client pages lead here. */
export function arrive() {
  const [name, id = ''] = location.pathname.split('/').slice(1) as [ClientPageName, string?];
  const page = CLIENT_PAGES[name];
  if ('asks' in page) askAhead(page.asks[0], { [page.asks[1]]: id });
  PAGES[name].ahead?.(id);
  return { name, id, query: Object.fromEntries(new URLSearchParams(location.search)) };
}
