import { useMemo } from 'react';

import { packageSalesIn } from '@/lib/clientes/pacotes/packageSales';
import { packages } from '@/lib/clientes/pacotes/stores';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import { clubPaidIn } from './clube/figures';
import { club } from './clube/stores';
import { giftSalesIn } from './vales/balance';
import { giftCards } from './vales/stores';

/** What came in that month for visits still to come or already done: packages, gift cards, the club. */
export function useExtraReceived(month: Month): number {
  const [sold, cards, members] = [packages.use().items, giftCards.use().items, club.use().items];
  return useMemo(
    () => sum([packageSalesIn(sold, month), giftSalesIn(cards, month), clubPaidIn(members, month)]),
    [sold, cards, members, month],
  );
}
