/*
 * Offers a paid sale's possible debts as chips and, on a touch, settles the group of debts behind
 * that chip. The groups come from the open money records through debtsAsked; the touch turns one
 * group into changes with debtsPaid, and keep stores them. It draws nothing while there is no
 * group to ask about.
 */
import { useCallback } from 'react';
import { View } from 'react-native';

import { Chip, ChipBar, T } from '@/components/ui';
import { debtsAsked, debtsPaid } from '@/lib/cobrancas/debtPaid';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useData } from '@/lib/data/records/DataProvider';
import { useRecords } from '@/lib/data/useRecords';
import { firstAndLast } from '@/lib/format/names';
import type { Sale } from '@/lib/loja/records';
import { openMoney, type MoneyRecords, type MoneyRow } from '@/lib/negocio/dinheiro/records';
import { nameOf, refOf, whatOf } from '@/lib/negocio/dinheiro/rowText';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { turned } from '@/lib/negocio/receber/settle';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** Asks whether a code has paid what somebody owed: nobody else can know, and they would be asked for it again. */
export function DebtPaid({ sale }: { sale: Sale }) {
  const { sp } = useTheme();
  const { clientById } = useData();
  const { now, keep } = useRecords();
  const { show } = useToast();
  const { locked } = useAreaLock();
  // The callback keeps its identity until the sale or the lock changes, so useSums isn't handed a
  // new function on each render. Each entry of the result is a group settled by one chip, which is
  // named after its first row, so a group needs at least one.
  const asked = useSums(
    useCallback((records: MoneyRecords) => debtsAsked(sale, openMoney(records, locked)), [sale, locked]),
  );
  if (!asked?.length) return null;

  const pay = async (debts: readonly MoneyRow[]) => {
    // now() is called at the touch, not taken from the render, because records may have changed
    // while the chips were on screen.
    const settled = debtsPaid(sale, debts, now());
    await keep(settled);
    // Shown only once keep has resolved. Undo passes the same settled changes through turned, so
    // it covers the whole group.
    show('Pagamento recebido.', { undo: () => keep(turned(settled)) });
  };
  return (
    <View style={{ marginVertical: sp(10) }}>
      <T size={14} weight="700" style={{ marginBottom: 6 }}>
        Pagou algo que estava em aberto?
      </T>
      <ChipBar style={{ marginBottom: 0 }}>
        {asked.map((debts) => (
          <Chip
            key={debts.map(refOf).join()}
            label={`${firstAndLast(nameOf(debts[0]!, clientById))} · ${debts.map(whatOf).join(' + ')}`}
            onPress={() => void pay(debts)}
          />
        ))}
      </ChipBar>
    </View>
  );
}
