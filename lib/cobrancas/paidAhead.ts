import { packageSalesIn } from '@/lib/clientes/pacotes/packageSales';
import type { Package } from '@/lib/clientes/pacotes/records';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import { clubPaidIn } from './clube/figures';
import type { ClubMember } from './clube/records';
import { giftSalesIn } from './vales/balance';
import type { GiftCard } from './vales/records';

interface Bought {
  packages: readonly Package[];
  gifts: readonly GiftCard[];
  club: readonly ClubMember[];
}

/** What came in on a day or in a month for visits still to come or already done. */
export const paidAheadIn = ({ packages, gifts, club }: Bought, period: Day | Month): number =>
  sum([packageSalesIn(packages, period), giftSalesIn(gifts, period), clubPaidIn(club, period)]);
