import { useMemo } from 'react';

import { useLists } from '@/lib/data/stores';
import { addDays } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { withoutExamples, type MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { withCosts } from '@/lib/negocio/dinheiro/spentOf';
import { useSums } from '@/lib/negocio/dinheiro/useSums';

import { billsDue } from './bills';
import { openInvoices, type OpenInvoice } from './invoices';
import { dasStatus, type DasStatus } from './mei/das';
import { effectiveMeiLimit, limitMilestone, type LimitMilestone } from './mei/limit';
import { usePessoal } from './PessoalProvider';
import type { FinBill } from './records';
import { bills } from './stores';
import { useMeiRevenue } from './useMonths';

/** The bills of the next days and all that are late. */
export function useBillsDue(horizon: number): FinBill[] {
  const { items } = bills.use();
  const today = useToday();
  return useMemo(() => billsDue(items, today, horizon), [items, today, horizon]);
}

/** The invoices of cards that are due in the next days, or late. */
export function useInvoicesDue(horizon: number): OpenInvoice[] {
  const lists = useLists('cards', 'txs');
  const today = useToday();
  return useMemo(
    () => openInvoices(lists.cards, lists.txs, today, addDays(today, horizon)),
    [lists, today, horizon],
  );
}

/** How many days before it is due the monthly tax is spoken of. */
const DAS_DAYS = 5;

/** The monthly tax of a MEI. */
export function useDas(): DasStatus {
  const { settings } = usePessoal();
  const lists = useLists('txs', 'expenses', 'bills');
  const today = useToday();
  return useMemo(() => dasStatus(settings, withCosts(lists), lists.bills, today), [settings, lists, today]);
}

/**
 * The monthly tax while it waits to be paid soon; null otherwise, and where it is told among the bills. Also for who earns
 * with a business, and never said whether it is a MEI.
 */
export function useDasDue(): DasStatus | null {
  const { meiEnabled } = usePessoal().settings;
  const das = useDas();
  const mayBeMei = useSums(meiEnabled === null ? earnsWithBusiness : never);
  return (meiEnabled || mayBeMei) && !das.bill && !das.paid && das.daysLeft <= DAS_DAYS ? das : null;
}

const earnsWithBusiness = (records: MoneyRecords): boolean =>
  incomeOf(withoutExamples(records), ALWAYS).total > 0;

const never = () => false;

interface LimitAlert {
  milestone: LimitMilestone;
  year: number;
  /** Both in reais. */
  revenue: number;
  limit: number;
}

/** The yearly revenue of a MEI once it comes near to the limit; null until then. */
export function useMeiAlert(): LimitAlert | null {
  const { settings } = usePessoal();
  const year = Number(useToday().slice(0, 4));
  const revenue = useMeiRevenue(year)?.total ?? 0;
  if (!settings.meiEnabled) return null;
  const limit = effectiveMeiLimit(settings.meiLimit, year);
  const milestone = limitMilestone(revenue, limit);
  return milestone && { milestone, year, revenue, limit };
}
