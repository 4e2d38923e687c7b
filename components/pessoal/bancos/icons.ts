/*
 * Gives each kind of account its icon; the Record type makes a kind without one a type error.
 */
import type { FinAccount } from '@/lib/pessoal/records';
import type { IconName } from '@/lib/theme/icons';

export const ACCOUNT_ICON: Record<FinAccount['kind'], IconName> = {
  corrente: 'business-outline',
  poupanca: 'leaf-outline',
  carteira: 'wallet-outline',
  investimento: 'trending-up-outline',
};
