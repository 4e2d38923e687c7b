import { useSegments } from 'expo-router';
import { createContext, useContext, useMemo, type PropsWithChildren } from 'react';

import { Loading } from '@/components/ui';
import { cancelAllNotices } from '@/lib/agenda/notifications';
import { useAuth } from '@/lib/conta/AuthProvider';
import { AccountContext } from '@/lib/data/account';
import { useOpenAccount, type OpenAccount } from '@/lib/data/account/useOpenAccount';
import { PUBLIC_SEGMENTS } from '@/lib/home/routes';

import { DataElsewhere, DataUnreadable } from './DataClosed';

const GateContext = createContext<Pick<OpenAccount, 'reopen' | 'rework' | 'forget'>>({
  reopen: () => undefined,
  rework: () => Promise.reject(new Error('No account is open')),
  forget: async () => undefined,
});

/** Gives a function that builds everything below the gate anew, for instance after a backup was restored. */
export const useRemountData = (): OpenAccount['reopen'] => useContext(GateContext).reopen;

/** Gives a function that works on the account's data while everything below the gate is closed. */
export const useReworkData = (): OpenAccount['rework'] => useContext(GateContext).rework;

/** Gives a function that removes a deleted account from this device. */
export const useForgetAccount = (): OpenAccount['forget'] => useContext(GateContext).forget;

/**
 * Stands around everything that keeps records. While the data of an account is opened, the first time or again, it
 * shows a waiting screen in place of all that: so everything is built anew, and nothing lives on with the data before.
 * Signing out changes nothing here. What the phone would still announce of an account goes with it.
 */
export function AccountGate({ children }: PropsWithChildren) {
  const { user, ready } = useAuth();
  const { data, reopen, rework, forget } = useOpenAccount(user?.id ?? null, cancelAllNotices);
  const gate = useMemo(() => ({ reopen, rework, forget }), [reopen, rework, forget]);
  const isPublic = PUBLIC_SEGMENTS.has(useSegments()[0] ?? '');

  if (!ready) return <Loading label="Abrindo o Velmora…" />;
  if (data.state === 'opening') return <Loading label="Carregando sua conta…" />;
  // A page that anyone may open needs no data: it shows in any tab.
  if (data.state === 'elsewhere' && !isPublic) return <DataElsewhere takeOver={data.takeOver} />;
  if (data.state === 'unreadable' && !isPublic) return <DataUnreadable retry={data.retry} />;

  return (
    <GateContext value={gate}>
      <AccountContext value={data.state === 'open' ? data.account : null}>{children}</AccountContext>
    </GateContext>
  );
}
