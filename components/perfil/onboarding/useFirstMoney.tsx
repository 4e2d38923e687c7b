/*
 * Holds the typed bank balance and the ticked bills, and turns them into stored records when save
 * runs. Nothing is stored while typing. The wizard may call save more than once, so the hook
 * remembers the account id and the ids of the bills it made; a later run updates or removes those
 * records and adds no doubles.
 */
import { useRef, useState } from 'react';

import { uid } from '@/lib/data/ids';
import { today } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import {
  NEW_BILL,
  newBills,
  type BillTexts,
  type ChosenBills,
  type QuickBill,
} from '@/lib/perfil/onboarding/quickBills';
import { heldSince } from '@/lib/pessoal/balances';
import type { FinAccount } from '@/lib/pessoal/records';
import { accounts, bills } from '@/lib/pessoal/stores';
import { useToast } from '@/lib/toast/useToast';

/** The bank balance and the fixed bills of the household, as typed, and what saves them. */
export function useFirstMoney() {
  const { show } = useToast();
  const banks = accounts.use();
  const known = bills.use();
  const [balance, setBalance] = useState('');
  const [chosen, setChosen] = useState<ChosenBills>({});
  /** The account that is made here, and the bills by name: after a step back they follow what is typed. */
  const [ownBank] = useState(uid);
  // Maps a bill's name to its stored id, as the last save left it. A ref, since no render depends
  // on it.
  const made = useRef(new Map<string, string>());

  // Unticking leaves the name with undefined and drops its typed texts; ticking again starts from
  // NEW_BILL.
  const toggle = (name: QuickBill) => setChosen({ ...chosen, [name]: chosen[name] ? undefined : NEW_BILL });
  // Typing into a bill that is not ticked also ticks it, as NEW_BILL fills what is absent.
  const type = (name: QuickBill, change: Partial<BillTexts>) =>
    setChosen({ ...chosen, [name]: { ...NEW_BILL, ...chosen[name], ...change } });

  // An archived account does not count, so a household with nothing else is still asked for its
  // balance.
  const isOther = ({ id, archived }: FinAccount) => id !== ownBank && !archived;

  /** Can run again, after a step back: what is there already is not made twice. */
  const save = () => {
    const own = banks.current().find(({ id }) => id === ownBank);
    const other = banks.current().find(isOther);
    // With another account in use the typed balance is ignored. The check below is against null,
    // so an opening of 0 still makes an account.
    const opening = other ? null : parseMoney(balance);
    const opened =
      opening !== null
        ? banks.save({
            id: ownBank,
            name: 'Conta do banco',
            kind: 'corrente',
            opening,
            knownOn: heldSince(new Date()),
            archived: false,
            color: null,
          })
        : undefined;
    // The balance was cleared after an earlier save, so the account made from it goes too.
    if (own && !other && !opened) banks.remove(ownBank);
    const accountId = (other ?? opened)?.id ?? null;
    const mine = made.current;
    // Bills not made here. One that was made here must not count as known already, or the second
    // run would take it for the person's own.
    const others = known.current().filter(({ name, id }) => mine.get(name) !== id);
    // A name saved before keeps its id and is updated; a new one gets undefined.
    const saved = known.saveMany(
      newBills(chosen, others, accountId, today()).map((bill) => ({ ...bill, id: mine.get(bill.name) })),
    );
    // Must be counted before the map is replaced. Saved "A" and "B" first, then unticked "B":
    // created is 0, and the removal below takes away the record of "B".
    const created = saved.filter(({ name }) => !mine.has(name)).length;
    made.current = new Map(saved.map(({ name, id }) => [name, id]));
    known.removeMany([...mine].flatMap(([name, id]) => (made.current.has(name) ? [] : id)));
    if (created > 0) {
      show(`${created} conta(s) fixa(s) cadastrada(s). O app avisa antes de vencer.`);
    } else if (opened && !own) {
      show('Conta do banco cadastrada.');
    }
  };

  return { balance, setBalance, chosen, toggle, type, hasAccount: banks.items.some(isOther), save };
}
