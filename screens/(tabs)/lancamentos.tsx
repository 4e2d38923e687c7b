/*
 * Lists the entries of a month in one panel per day, narrowed by kind, account and text. Month,
 * kind and text are local state, while the account lives in the route. All of them go into one
 * callback for useSums, whose result feeds both the totals in the subtitle and the paged list.
 * While an area of the business is locked, its entries are taken out before that filter runs.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useCallback, useMemo, useState } from 'react';

import { AskPin } from '@/components/conta/bloqueio/AskPin';
import { EntryRow } from '@/components/pessoal/extrato/EntryRow';
import { SourceChips } from '@/components/pessoal/extrato/SourceChips';
import {
  Button,
  ChipBar,
  Choices,
  EmptyState,
  Fab,
  MonthNav,
  Panel,
  Screen,
  SearchField,
  ShowMore,
  SkeletonList,
  T,
  usePaged,
} from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { byDay } from '@/lib/format/byDay';
import { fmtLong } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useMonth } from '@/lib/format/useMonth';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import type { LiveEntry } from '@/lib/pessoal/entries';
import { ENTRY_KINDS, filterEntries, type EntryKind } from '@/lib/pessoal/entryList';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import { useSourceNames } from '@/lib/pessoal/useOptions';
import { BUSINESS_AREAS } from '@/lib/theme/areas';

/**
 * Object.entries types the keys as plain strings; the cast restores EntryKind, which setKind
 * needs. The chips follow the order in which ENTRY_KINDS declares them.
 */
const KINDS = Object.entries(ENTRY_KINDS) as [EntryKind, string][];
const PAGE = 80;
/**
 * One array for all renders: a fresh [] in its place would be a new dependency each time and rerun
 * the summary below.
 */
const NONE: LiveEntry[] = [];

/** The money of a month, entry by entry. */
export default function Lancamentos() {
  const { push, setParams } = useRouter();
  const names = useSourceNames();
  const money = useMoney();
  const [month, setMonth] = useMonth();
  const [kind, setKind] = useState<EntryKind>('todos');
  const [query, setQuery] = useState('');
  // The address keeps it: the home of the area leads here with another account while the tab is still open.
  const { conta: source = '' } = useLocalSearchParams<{ conta?: string }>();

  // The hook runs once, before some starts to go through the areas. One locked area is enough to
  // hide the entries of the whole business. isLocked is passed without its object, so it can't
  // rely on "this".
  const hidesBusiness = BUSINESS_AREAS.some(useAreaLock().isLocked);
  // Entries with the scope "negocio" go first, so they are missing from the totals and the search
  // as well as from the list. hidesBusiness must stay among the dependencies, or unlocking would
  // leave the old result in place.
  const live = useSums(
    useCallback(
      ({ txs }: MoneyRecords) =>
        filterEntries(hidesBusiness ? txs.filter(({ scope }) => scope !== 'negocio') : txs, {
          month,
          kind,
          source,
          query,
        }),
      [month, kind, source, query, hidesBusiness],
    ),
  );
  const found = live ?? NONE;
  // Counts what was found, not the whole month: a chosen kind or a typed word changes the totals.
  // Paging doesn't, as it comes afterwards.
  const { income, expense } = useMemo(() => monthSummary(found, month), [found, month]);
  // Asks live and not found, which is also empty while the entries are being read. Without a
  // result this is false, so the skeleton shows without the empty message.
  const isEmpty = live?.length === 0;
  const add = {
    label: 'Novo lançamento',
    onPress: () => push({ pathname: '/pessoal/lancamento/[id]', params: { id: 'novo' } }),
  };
  const { shown, rest } = usePaged(found, PAGE, [month, kind, source, query].join('|'));

  return (
    <Screen
      title="Lançamentos"
      subtitle={live ? `Entradas ${money(income)} · Saídas ${money(expense)}` : ' '}
      fab={!isEmpty && <Fab {...add} />}
      list={{
        data: byDay(shown),
        keyOf: ({ date }) => date,
        render: (day) => (
          <Panel title={fmtLong(day.date)}>
            {day.items.map((entry, place) => (
              <EntryRow key={entry.id} entry={entry} names={names} last={place === day.items.length - 1} />
            ))}
          </Panel>
        ),
        footer: (
          <>
            {!live && <SkeletonList n={5} />}
            {isEmpty && (
              <EmptyState
                icon="swap-vertical-outline"
                title="Nenhum lançamento"
                text="Registre receitas e despesas ou importe o extrato do banco (OFX/CSV)."
                action={<Button icon="add" {...add} />}
              />
            )}
            <T size={13} tone="muted" style={{ marginBottom: 12 }}>
              Pagamentos de fatura e transferências não entram como gasto (as compras no cartão já contam no
              dia em que foram feitas).
            </T>
            <ShowMore {...rest} noun="lançamentos" />
          </>
        ),
      }}
    >
      <MonthNav month={month} onChange={setMonth} />
      <SearchField placeholder="Descrição ou categoria" onSearch={setQuery} />
      <ChipBar>
        <Choices options={KINDS} value={kind} onChange={setKind} />
      </ChipBar>
      <AskPin title="Lançamentos do negócio" areas={BUSINESS_AREAS} />
      <SourceChips value={source} onChange={(conta) => setParams({ conta })} />
    </Screen>
  );
}
