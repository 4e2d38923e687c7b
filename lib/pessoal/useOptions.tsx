import { useMemo } from 'react';

import { useLists } from '@/lib/data/stores';

import { accounts, cards } from './stores';

// What the forms offer to choose from. The first is the one that a new entry starts with.

type Option = readonly [id: string, name: string];

/** The accounts in use, the oldest first. */
export function useAccountOptions(): Option[] {
  const { items } = accounts.use();
  return useMemo(() => optionsOf([...items].sort((a, b) => a.createdAt - b.createdAt)), [items]);
}

export function useCardOptions(): Option[] {
  const { items } = cards.use();
  return useMemo(() => optionsOf(items), [items]);
}

/** The names of all accounts and cards by id, also of those that are archived: their entries stay. */
export function useSourceNames(): ReadonlyMap<string, string> {
  const lists = useLists('accounts', 'cards');
  return useMemo(
    () => new Map([...lists.accounts, ...lists.cards].map(({ id, name }) => [id, name])),
    [lists],
  );
}

/** Where money is usually paid from, else the first account; empty where there is none. */
export const usualAccount = (options: Option[], usual: string | null | undefined): string =>
  (options.find(([id]) => id === usual) ?? options[0])?.[0] ?? '';

const optionsOf = (sources: { id: string; name: string; archived: boolean }[]): Option[] =>
  sources.filter(({ archived }) => !archived).map(({ id, name }) => [id, name]);
