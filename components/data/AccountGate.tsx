import { useSegments } from 'expo-router';
import { createContext, Fragment, useContext, useState, type PropsWithChildren } from 'react';

import { Loading } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { AccountContext } from '@/lib/data/account';
import { useOpenAccount } from '@/lib/data/useOpenAccount';
import { PUBLIC_SEGMENTS } from '@/lib/publico/segments';

import { DataElsewhere, DataUnreadable } from './DataClosed';

const RemountContext = createContext<() => void>(() => undefined);

/** Gives a function that builds everything below the gate anew, for instance after a backup was restored. */
export const useRemountData = (): (() => void) => useContext(RemountContext);

/**
 * Stands around everything that keeps records. When another account signs in, all of it is dropped, the data of the
 * new account is put in place, and everything is built again. Signing out changes nothing here.
 */
export function AccountGate({ children }: PropsWithChildren) {
  const { user, ready } = useAuth();
  const data = useOpenAccount(user?.id ?? null);
  const [rebuilds, setRebuilds] = useState(0);
  const isPublic = PUBLIC_SEGMENTS.has(useSegments()[0] ?? '');

  if (!ready) return <Loading label="Abrindo o Velmora…" />;
  // A page that anyone may open needs no data: it shows in any tab.
  if (data.state === 'elsewhere' && !isPublic) return <DataElsewhere takeOver={data.takeOver} />;
  if (data.state === 'unreadable' && !isPublic) return <DataUnreadable retry={data.retry} />;
  if (data.state === 'opening') return <Loading label="Carregando sua conta…" />;

  const account = data.state === 'open' ? data.account : null;
  return (
    <RemountContext value={() => setRebuilds((count) => count + 1)}>
      <AccountContext value={account}>
        <Fragment key={`${account?.userId ?? 'anon'}:${rebuilds}`}>{children}</Fragment>
      </AccountContext>
    </RemountContext>
  );
}
