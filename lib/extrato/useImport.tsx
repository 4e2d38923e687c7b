import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { sales } from '@/lib/loja/stores';
import { expenses } from '@/lib/negocio/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { rules } from '@/lib/pessoal/automacoes/stores';
import type { FinAccount, FinTransaction, Scope } from '@/lib/pessoal/records';
import { accounts, bills, cards, txs } from '@/lib/pessoal/stores';

import { batchesAt } from './conciliacao/batchesAt';
import { importOperations, keysOf, type ImportOperations } from './conciliacao/importOperations';
import type { CardSale, ColumnMapping, ImportBatch, ImportContext, ImportKind } from './records';
import { batches, cardSales, presets } from './stores';

export interface Import extends ImportOperations {
  /** False until all was read from the device: until then nothing can be compared or imported. */
  ready: boolean;
  /** What a preview looks at. A card's invoice has a card and no account. */
  ctxFor(accountId: string | null, scope: Scope, cardId?: string | null): ImportContext;
  /** Where a layout has its columns, if the person has said so. */
  presetFor(kind: ImportKind): (signature: string) => ColumnMapping | undefined;
  batches: ImportBatch[];
  cardSales: CardSale[];
  accounts: FinAccount[];
  txs: FinTransaction[];
  /** Of all lines that were imported and not undone. */
  knownKeys: ReadonlySet<string>;
}

/** Where imports meet the records: what they are compared with, and what writes them and takes them back. */
export function useImport(): Import {
  const data = useData();
  const { profile } = useProfile();
  const stores = {
    accounts: accounts.use(),
    txs: txs.use(),
    bills: bills.use(),
    sales: sales.use(),
    packages: packages.use(),
    gifts: giftCards.use(),
    club: club.use(),
    rules: rules.use(),
    batches: batches.use(),
    presets: presets.use(),
    cardSales: cardSales.use(),
  };
  const [ofCards, spent] = [cards.use(), expenses.use()];
  const knownKeys = keysOf(stores.batches.items);

  return {
    ...importOperations(stores, data, knownKeys),
    ready: data.ready && [...Object.values(stores), ofCards, spent].every(({ ready }) => ready),
    ctxFor: (accountId, scope, cardId = null) => ({
      accountId,
      cardId,
      scope,
      today: today(),
      existing: stores.txs.items,
      knownKeys: keysOf(batchesAt({ accountId, cardId }, stores.batches.items, stores.txs.items)),
      rules: stores.rules.items,
      ownNames: profile.name ? [profile.name] : [],
      holder: profile.pix?.name,
      appts: data.appointments,
      clients: data.clients,
      sales: stores.sales.items,
      packages: stores.packages.items,
      gifts: stores.gifts.items,
      club: stores.club.items,
      bills: stores.bills.items,
      expenses: spent.items,
      cards: ofCards.items,
      accounts: stores.accounts.items,
      cardSales: stores.cardSales.items,
    }),
    presetFor: (kind) => (signature) =>
      stores.presets.items.find((preset) => preset.kind === kind && preset.signature === signature)?.mapping,
    batches: stores.batches.items,
    cardSales: stores.cardSales.items,
    accounts: stores.accounts.items,
    txs: stores.txs.items,
    knownKeys,
  };
}
