/*
 * Mounts one hook inside the providers that the import needs, so that a test can import, edit and
 * undo as the screens would, without drawing them. The account and the mock of the toasts come
 * first, then the hook is rendered, and the caller gets the helpers once the data is ready. What
 * is kept lives in the account's database, so a second call with the same file finds what the
 * first one wrote.
 */
import { act, renderHook } from '@testing-library/react';

import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { AccountContext, type Account } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile, type MemoryFile } from '@/lib/data/testing/sql';
import { LojaProvider } from '@/lib/loja/LojaProvider';
import { sales } from '@/lib/loja/stores';
import { MoneyProvider, useMoneyRecords } from '@/lib/negocio/dinheiro/useSums';
import { useReceive } from '@/lib/negocio/receber/useReceive';
import { expenses } from '@/lib/negocio/stores';
import { rules } from '@/lib/pessoal/automacoes/stores';
import { PessoalProvider } from '@/lib/pessoal/PessoalProvider';
import type { Scope } from '@/lib/pessoal/records';
import { accounts, bills, cards, txs } from '@/lib/pessoal/stores';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { ToastContext, type Toasts } from '@/lib/toast/useToast';

import { buildPreview } from '../conciliacao/preview';
import { FreedLines } from '../FreedLines';
import { useResolve } from '../pendentes/useResolve';
import type { StatementLine } from '../records';
import { useImport } from '../useImport';

/**
 * From the outside in. The chain is folded from its right end, so MoneyProvider lies innermost and
 * can read what the five before it provide.
 */
const CHAIN = [ThemeProvider, DataProvider, Stores, LojaProvider, PessoalProvider, MoneyProvider];

/** The app's records with all that imports them, on a device of its own. */
export async function openImport(file?: MemoryFile) {
  const account: Account = await openAccount('ana', file ?? (await memoryFile()));
  const toasts = { show: jest.fn<void, Parameters<Toasts['show']>>() };
  const { result, unmount } = renderHook(
    () => ({
      ...useImport(),
      ...useResolve(),
      data: useData(),
      bills: bills.use(),
      cards: cards.use(),
      expenses: expenses.use(),
      places: accounts.use(),
      sales: sales.use(),
      entries: txs.use(),
      packages: packages.use(),
      gifts: giftCards.use(),
      club: club.use(),
      rules: rules.use(),
      money: useMoneyRecords(),
      receive: useReceive(),
    }),
    {
      // FreedLines stands beside the hook and inside the whole chain, so what it does to the
      // records happens during the tests too.
      wrapper: ({ children }) => (
        <AccountContext value={account}>
          <ToastContext value={toasts}>
            {CHAIN.reduceRight(
              (inside, Provider) => (
                <Provider>{inside}</Provider>
              ),
              <>
                <FreedLines />
                {children}
              </>,
            )}
          </ToastContext>
        </AccountContext>
      ),
    },
  );
  // A round trip to the database inside act gives waiting work, and the renders that follow from
  // it, time to finish.
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  await settle();
  // On a busy machine the visits may come later than the first answer.
  do await settle();
  while (!result.current.data.ready);
  // Asked anew at each call, because a render replaces result.current: a value held from before an
  // act still shows the old records.
  const app = () => result.current;
  const preview = (rows: StatementLine[], accountId = 'a') =>
    buildPreview(rows, app().ctxFor(accountId, 'pessoal'));
  return {
    app,
    account,
    settle,
    unmount,
    preview,
    /** What the person was told, in order. */
    told: () => toasts.show.mock.calls,
    /** Imports all lines of a file that are not there already. */
    async read(
      rows: StatementLine[],
      accountId: string | null = 'a',
      scope: Scope = 'pessoal',
      cardId?: string,
    ) {
      // One context serves both the comparison and the commit. The commit function is fetched
      // after the wait, as the hook may have rendered in between.
      const context = app().ctxFor(accountId, scope, cardId);
      const lines = await buildPreview(rows, context);
      return act(() => app().commitStatement(lines, context, { source: 'csv', fileName: 'x.csv' }));
    },
  };
}
