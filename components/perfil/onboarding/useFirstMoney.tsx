import { useRef, useState } from 'react';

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
  /** The bills that were made here, by name: after a step back they follow what is typed. */
  const made = useRef(new Map<string, string>());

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
    const mine = made.current;
    const others = known.current().filter(({ name, id }) => mine.get(name) !== id);
    const saved = known.saveMany(
      newBills(chosen, others, accountId, today()).map((bill) => ({ ...bill, id: mine.get(bill.name) })),
    );
    const created = saved.filter(({ name }) => !mine.has(name)).length;
    made.current = new Map(saved.map(({ name, id }) => [name, id]));
    known.removeMany([...mine].flatMap(([name, id]) => (made.current.has(name) ? [] : id)));
    if (created > 0) {
      show(`${created} conta(s) fixa(s) cadastrada(s). O app avisa antes de vencer.`);
    } else if (opened) {
      show('Conta do banco cadastrada.');
    }
  };

  const hasAccount = banks.items.some(({ archived }) => !archived);
  return { balance, setBalance, chosen, toggle, type, hasAccount, save };
}
