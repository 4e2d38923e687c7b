import { useEffect, useRef, useState } from 'react';

import { uid } from '@/lib/data/ids';
import { useExtras } from '@/lib/data/media/ExtrasProvider';
import { useForm } from '@/lib/form/useForm';
import { today } from '@/lib/format/dates';
import { formOf, newForm, readExpenseForm } from '@/lib/negocio/expenseForm';
import type { NfceQr } from '@/lib/negocio/nfce';
import { expenses } from '@/lib/negocio/stores';

/** The form of one expense. An unknown id makes a new one, which starts with what the code of its receipt said. */
export function useExpenseForm(id: string | undefined, qr: NfceQr) {
  const { saveExpense, dropMediaOf } = useExtras();
  const stored = expenses.use().items.find((expense) => expense.id === id);
  const [opened] = useState(stored);
  // Deleted on another device meanwhile, it is made again as it was.
  const edited = stored ?? opened;
  const [blank] = useState(() => newForm(qr, today()));
  // Known before the first save: the receipt is attached to it.
  const [newId] = useState(uid);
  const expenseId = edited?.id ?? newId;
  const isKept = useRef(edited !== undefined);
  // A receipt that was attached to nothing would stay in the cloud, out of sight.
  useEffect(() => () => void (isKept.current || dropMediaOf(newId)), [dropMediaOf, newId]);
  const form = useForm(edited ? formOf(edited) : blank, readExpenseForm);
  return {
    ...form,
    expenseId,
    edited,
    save: () =>
      form.submit(async (typed) => {
        await saveExpense({ ...typed, id: expenseId });
        isKept.current = true;
      }),
  };
}

export type ExpenseFormState = ReturnType<typeof useExpenseForm>;
