/*
 * Looks for a recorded payment that fits a told expense and offers it as a row that can be turned
 * off. Once the expense has an id, `link` writes it into the payment's `matchRef`, but only while
 * the row is on.
 */
import { useState } from 'react';

import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { fmtShort } from '@/lib/format/dates';
import { expenses } from '@/lib/negocio/stores';
import { txs } from '@/lib/pessoal/stores';

import { paidBefore } from './conciliacao/paidBefore';
import type { Told } from './conciliacao/toldLine';
import type { Meant } from './useTold';

/** Says in a row that an expense was paid before, and links the payment to it: together they count once. */
export function usePaidBefore(told: Told | null): { meant: Meant | null; link(expenseId: string): void } {
  const { items, update } = txs.use();
  const noted = expenses.use().items;
  const isOpen = !useAreaLock().isLocked('pessoal');
  // Holds the refused payment's id instead of a flag, so another payment found later starts
  // switched on.
  const [refused, refuse] = useState('');
  const payment = told && isOpen && paidBefore(told, { txs: items, expenses: noted });
  if (!payment) return { meant: null, link: () => {} };

  const { id, description, date } = payment;
  const isOn = id !== refused;
  return {
    meant: {
      title: `Já lançada: ${description}`,
      subtitle: `De ${fmtShort(date)}: conta uma vez só.`,
      isOn,
      turn: (on) => refuse(on ? '' : id),
    },
    link: (expenseId) => void (isOn && update(id, { matchRef: `expense:${expenseId}` })),
  };
}
