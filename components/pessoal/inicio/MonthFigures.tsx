/*
 * Shows the balance of the accounts together with the month's income, expense and net. The three
 * sums are memoised on their lists, and the monthly one on the month too, so other renders don't
 * repeat them.
 */
import { useMemo } from 'react';

import { HeroCard, Row, Stat, T } from '@/components/ui';
import { useLists } from '@/lib/data/stores';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { monthCaption, monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { totalBalance } from '@/lib/pessoal/balances';
import { usedOnCards } from '@/lib/pessoal/invoices';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What lies in the accounts, and what this month brought and took. */
export function MonthFigures() {
  const { c, sp } = useTheme();
  const money = useMoney();
  const month = monthOf(useToday());
  const { ready, accounts, cards, txs } = useLists('accounts', 'cards', 'txs');
  // The sums are worked out even from partial lists; this flag holds them back, so a half-loaded
  // balance isn't shown as a real one.
  const isKnown = useIsWhole(ready);
  const balance = useMemo(() => totalBalance(accounts, txs), [accounts, txs]);
  const { income, expense, net } = useMemo(() => monthSummary(txs, month, 'pessoal'), [txs, month]);
  const onCards = useMemo(() => usedOnCards(cards, txs), [cards, txs]);

  const left = `Sobra em ${monthCaption(month).toLowerCase()}: ${money(net)}`;
  // The caption is a blank until the figures are known. The card sum is added to it only above
  // zero and is not taken off the balance.
  return (
    <>
      <HeroCard label="Saldo em contas" value={isKnown ? balance : null}>
        <T size={14} style={{ color: c.cardMuted }}>
          {!isKnown ? ' ' : onCards > 0 ? `${left} · cartões ${money(onCards)}` : left}
        </T>
      </HeroCard>
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        <Stat label="Entradas" value={isKnown ? money(income) : null} tone="green" />
        <Stat label="Saídas" value={isKnown ? money(expense) : null} tone="danger" />
      </Row>
    </>
  );
}
