import { useMemo } from 'react';

import { HeroCard, Row, Stat, T } from '@/components/ui';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { monthCaption, monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { totalBalance } from '@/lib/pessoal/balances';
import { usedOnCards } from '@/lib/pessoal/invoices';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import { accounts, cards, txs } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What lies in the accounts, and what this month brought and took. */
export function MonthFigures() {
  const { c, sp } = useTheme();
  const money = useMoney();
  const month = monthOf(useToday());
  const stores = [accounts.use(), cards.use(), txs.use()] as const;
  const isKnown = useIsWhole(stores.every(({ ready }) => ready));
  const [{ items: banks }, { items: plastic }, { items: entries }] = stores;
  const balance = useMemo(() => totalBalance(banks, entries), [banks, entries]);
  const { income, expense, net } = useMemo(() => monthSummary(entries, month, 'pessoal'), [entries, month]);
  const onCards = useMemo(() => usedOnCards(plastic, entries), [plastic, entries]);

  const left = `Sobra em ${monthCaption(month).toLowerCase()}: ${money(net)}`;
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
