import type { OwnClasses } from '@/lib/agenda/turmas/ownClasses';
import type { AllLists } from '@/lib/data/stores';
import { noRecords, openMoney, type MoneyRecords } from '@/lib/negocio/dinheiro/records';
import type { Profile } from '@/lib/perfil/records';
import type { FinSettings } from '@/lib/pessoal/records';
import type { WorkArea } from '@/lib/theme/areas';

/** All that a `Life` is worked out from. Appointments are in order of time. */
export interface LifeRecords
  extends MoneyRecords, Pick<AllLists, 'accounts' | 'bills' | 'budgets' | 'goals' | 'cards'> {
  /** Areas that would ask for a PIN now. */
  locked: WorkArea[];
  profile: Profile;
  classes: OwnClasses;
  /** Null while the household is locked. */
  settings: FinSettings | null;
  /** Of the shop's stock. */
  moves?: AllLists['moves'];
}

/** Who sells nothing ahead may leave out the lists of it. */
export type GivenRecords = Omit<LifeRecords, 'packages' | 'gifts'> & Partial<LifeRecords>;

/** Without what belongs to a locked area: no figure may tell of it. */
export const openRecords = (records: GivenRecords): LifeRecords => ({
  ...records,
  ...openMoney({ ...noRecords(records.today), ...records }, records.locked),
  ...(records.locked.includes('pessoal') && {
    accounts: [],
    bills: [],
    budgets: [],
    goals: [],
    cards: [],
    settings: null,
  }),
});
