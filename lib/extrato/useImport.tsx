import { useData } from '@/lib/data/records/DataProvider';
import { useLists, useStores, type AllLists } from '@/lib/data/stores';
import { useRecords } from '@/lib/data/useRecords';
import { today } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { Scope } from '@/lib/pessoal/records';

import { batchesAt } from './conciliacao/match/batchesAt';
import type { ImportContext } from './conciliacao/records';
import { importOperations, keysOf, type ImportOperations } from './conciliacao/write/importOperations';
import { namesOf } from './ownNames';
import type { ColumnMapping, ImportKind } from './records';

export interface Import
  extends ImportOperations, Pick<AllLists, 'batches' | 'cardSales' | 'accounts' | 'txs'> {
  /** False until all was read from the device: until then nothing can be compared or imported. */
  ready: boolean;
  /** What a preview looks at. A card's invoice has a card and no account. */
  ctxFor(accountId: string | null, scope: Scope, cardId?: string | null): ImportContext;
  /** Where a layout has its columns, if the person has said so. */
  presetFor(kind: ImportKind): (signature: string) => ColumnMapping | undefined;
  /** Of all lines that were imported and not undone. */
  knownKeys: ReadonlySet<string>;
}

/** Where imports meet the records: what they are compared with, and what writes them and takes them back. */
export function useImport(): Import {
  const data = useData();
  const { profile } = useProfile();
  const stores = useStores();
  const records = useRecords();
  const money = useLists(
    'accounts',
    'bills',
    'cards',
    'txs',
    'sales',
    'packages',
    'gifts',
    'club',
    'expenses',
  );
  const imports = useLists('batches', 'cardSales', 'presets', 'rules');
  const { accounts, txs } = money;
  const { batches, cardSales, presets, rules } = imports;
  const knownKeys = keysOf(batches);

  return {
    ...importOperations(stores, records, knownKeys),
    ready: data.ready && money.ready && imports.ready,
    ctxFor: (accountId, scope, cardId = null) => ({
      ...money,
      cardSales,
      rules,
      clients: data.clients,
      appointments: data.appointments,
      accountId,
      cardId,
      scope,
      today: today(),
      knownKeys: keysOf(batchesAt({ accountId, cardId }, batches, txs)),
      ...namesOf(profile),
    }),
    presetFor: (kind) => (signature) =>
      presets.find((preset) => preset.kind === kind && preset.signature === signature)?.mapping,
    batches,
    cardSales,
    accounts,
    txs,
    knownKeys,
  };
}
