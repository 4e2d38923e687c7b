/*
 * Gathers the visits, clients, stock and money that call for attention into one object, and says
 * whether there is anything at all. Each source has its own hook, and the records are measured
 * against one shared `today`. Requests, bills, invoices and low stock count only towards
 * `isEmpty`; they are not handed back.
 */
import { useMemo } from 'react';

import { needsFollowUp } from '@/lib/clientes/followUp';
import { usePackages } from '@/lib/clientes/pacotes/usePackages';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useLowStock } from '@/lib/loja/useLowStock';
import { useDebts } from '@/lib/negocio/dinheiro/useDebts';
import { useBillsDue, useDasDue, useInvoicesDue, useMeiAlert } from '@/lib/pessoal/useMoneyDue';

import { openRequests } from '../onlineRequests';

import { soonVisits, unmarkedVisits } from './alerts';
import { useClientNews } from './useClientNews';

/** How many days ahead bills are spoken of. */
export const BILL_DAYS = 7;

/** What needs attention now, over all areas. */
export function useAlerts() {
  const { ready, appointments } = useData();
  const today = useToday();
  const { ending, remaining } = usePackages();
  const returns = useReturnInfo();
  const { news, markSeen } = useClientNews();
  const requests = openRequests(appointments, today);
  // These stand apart, to be answered.
  const answers = news.filter(({ waits }) => waits !== 'request');
  const soon = soonVisits(appointments, today);
  const unmarked = unmarkedVisits(appointments, today);
  // Kept between renders because it walks through the return info of the clients; it is worked out
  // again only when that info or the day changes.
  const due = useMemo(() => returns.filter((info) => needsFollowUp(info, today)), [returns, today]);
  const debts = useDebts();
  // While the debts are still null this is an empty list, so `isEmpty` can be true too early: look
  // at `ready` first.
  const charges = debts?.rows ?? [];
  const bills = useBillsDue(BILL_DAYS);
  const invoices = useInvoicesDue(BILL_DAYS);
  const das = useDasDue();
  const mei = useMeiAlert();
  const lists = [useLowStock(), ending, requests, answers, unmarked, soon, due, charges, bills, invoices];
  return {
    ready: ready && debts !== null,
    markSeen,
    ending,
    remaining,
    answers,
    unmarked,
    soon,
    due,
    charges,
    isEmpty: !das && !mei && lists.every(({ length }) => length === 0),
  };
}

export type Alerts = ReturnType<typeof useAlerts>;
