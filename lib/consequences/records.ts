import type { Team } from '@/lib/agenda/team';
import type { AllLists } from '@/lib/data/stores';
import type { Day } from '@/lib/format/dates';
import type { FinAccount, FinTransaction } from '@/lib/pessoal/records';

/** The documents that follow from each other, from clients and from visits. */
export const KINDS = [
  'packages',
  'club',
  'gifts',
  'sales',
  'txs',
  'expenses',
  'bills',
  'goals',
  'classGroups',
  'media',
] as const;

export type Lists = Pick<AllLists, 'clients' | 'appointments' | (typeof KINDS)[number]>;

export interface Known extends Lists {
  accounts: readonly Pick<FinAccount, 'id' | 'kind' | 'archived'>[];
  today: Day;
  team: Team;
  /** "cliente" for one who was deleted. */
  nameOf(clientId: string): string;
}

/** A record as it is and as it was after the last complete sync; absent when it was not there. */
export interface Change<T> {
  now?: T;
  was?: T;
}

/** What changed since the last complete sync, here or elsewhere. */
export type News = { [Name in keyof Lists]: Change<Lists[Name][number]>[] };

/**
 * What follows from several records by themselves. Every phone works it out and comes to the same answer, for it depends
 * on nothing but the records.
 *
 * To join: write a rule in the area that it belongs to, and add it to the lists in `rules.ts`.
 */
export type Rule = (known: Known, news: News) => WhatFollows;

export interface WhatFollows {
  /**
   * The records that change. Each counts as changed right after its `updatedAt`, so that it overrules nobody; a new one
   * has that of the record it follows from. A client is one who was deleted, and comes back.
   */
  changes?: Partial<Lists>;
  /** Entries in whose place another one stands now. */
  gone?: FinTransaction[];
  /** For the person: what changed, and why. */
  told?: Told[];
}

export interface Told {
  text: string;
  /** Whose PIN comes before it: that of the services, where nothing is said. */
  area?: 'servicos' | 'pessoal';
  /** The id of the record whose change led to this. */
  about?: string;
  /** It belongs beside the message of that change, not in its place. */
  joins?: boolean;
}
