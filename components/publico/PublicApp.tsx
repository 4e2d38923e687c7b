import { Suspense, useEffect, useState } from 'react';

import { T } from '@/components/ui/T';
import { isClientPage } from '@/lib/publico/segments';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { LoadingCard } from './frame/LoadingCard';
import { PageHost } from './frame/PageHost';
import { PublicPage } from './frame/PublicPage';
import { PAGES } from './pages';
import { Reload } from './Reload';

/** The pages that clients open by a link, in a browser. */
export function PublicApp() {
  const { address, open } = useAddress();
  const [name = '', id = ''] = address.pathname.split('/').slice(1);
  const Page = PAGES[name];
  return (
    <ThemeProvider>
      <PageHost value={{ open, top: 0 }}>
        <Reload>
          <Suspense
            fallback={
              <PublicPage title="Velmora">
                <LoadingCard />
              </PublicPage>
            }
          >
            {Page ? (
              <Page
                key={address.pathname}
                id={decodeURIComponent(id)}
                query={Object.fromEntries(address.searchParams)}
              />
            ) : (
              <PublicPage title="Velmora">
                <T>Esta página ainda está em construção.</T>
              </PublicPage>
            )}
          </Suspense>
        </Reload>
      </PageHost>
    </ThemeProvider>
  );
}

/** The address in the browser. From one client page to the next nothing is loaded anew. */
function useAddress() {
  const [href, setHref] = useState(location.href);

  useEffect(() => {
    const follow = () => setHref(location.href);
    window.addEventListener('popstate', follow);
    return () => window.removeEventListener('popstate', follow);
  }, []);

  const open = (path: string) => {
    const next = new URL(path, location.origin);
    if (!isClientPage(next)) return location.assign(next);
    history.pushState(null, '', next);
    setHref(next.href);
  };
  return { address: new URL(href), open };
}
