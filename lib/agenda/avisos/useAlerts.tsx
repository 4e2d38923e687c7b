import { useMemo } from 'react';

import { needsFollowUp } from '@/lib/clientes/followUp';
import { usePackages } from '@/lib/clientes/pacotes/usePackages';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { useNow, useToday } from '@/lib/format/useNow';
import { useLowStock } from '@/lib/loja/useLowStock';
import { useDebts } from '@/lib/negocio/dinheiro/useDebts';
import { useBillsDue, useDasDue, useMeiAlert } from '@/lib/pessoal/useMoneyDue';

import { recentAnswers, soonVisits } from './alerts';

/** How many days ahead bills are spoken of. */
export const BILL_DAYS = 7;

/** What needs attention now, over all areas. */
export function useAlerts() {
  const { ready, appointments } = useData();
  const now = useNow();
  const today = useToday();
  const { ending, remaining } = usePackages();
  const returns = useReturnInfo();
  const answers = recentAnswers(appointments, now);
  const soon = soonVisits(appointments, today);
  const due = useMemo(() => returns.filter((info) => needsFollowUp(info, today)), [returns, today]);
  const charges = useDebts()?.rows ?? [];
  const bills = useBillsDue(BILL_DAYS);
  const das = useDasDue();
  const mei = useMeiAlert();
  const lists = [useLowStock(), ending, answers, soon, due, charges, bills];
  return {
    ready,
    ending,
    remaining,
    answers,
    soon,
    due,
    charges,
    isEmpty: !das && !mei && lists.every(({ length }) => length === 0),
  };
}

export type Alerts = ReturnType<typeof useAlerts>;
