import { useState } from 'react';

import { today } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import {
  NEW_BILL,
  newBills,
  type BillTexts,
  type ChosenBills,
  type QuickBill,
} from '@/lib/perfil/onboarding/quickBills';
import { accounts, bills } from '@/lib/pessoal/stores';
import { useToast } from '@/lib/toast/useToast';

/** The bank balance and the fixed bills of the household, as typed, and what saves them. */
export function useFirstMoney() {
  const { show } = useToast();
  const banks = accounts.use();
  const known = bills.use();
  const [balance, setBalance] = useState('');
  const [chosen, setChosen] = useState<ChosenBills>({});

  const toggle = (name: QuickBill) => setChosen({ ...chosen, [name]: chosen[name] ? undefined : NEW_BILL });
  const type = (name: QuickBill, change: Partial<BillTexts>) =>
    setChosen({ ...chosen, [name]: { ...NEW_BILL, ...chosen[name], ...change } });

  /** Can run again, after a step back: what is there already is not made twice. */
  const save = () => {
    const existing = banks.current().find(({ archived }) => !archived);
    const opening = parseMoney(balance);
    const opened =
      !existing && opening !== null
        ? banks.save({
            name: 'Conta do banco',
            kind: 'corrente',
            opening,
            knownOn: today(),
            archived: false,
            color: null,
          })
        : undefined;
    const accountId = (existing ?? opened)?.id ?? null;
    const created = known.saveMany(newBills(chosen, known.current(), accountId, today()));
    if (created.length > 0) {
      show(`${created.length} conta(s) fixa(s) cadastrada(s). O app avisa antes de vencer.`);
    } else if (opened) {
      show('Conta do banco cadastrada.');
    }
  };

  const hasAccount = banks.items.some(({ archived }) => !archived);
  return { balance, setBalance, chosen, toggle, type, hasAccount, save };
}
