import { useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';

import { useExtras } from '@/lib/data/media/ExtrasProvider';
import { usePaidBefore } from '@/lib/extrato/usePaidBefore';
import { useTold } from '@/lib/extrato/useTold';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { today } from '@/lib/format/dates';
import { onReceiptScan } from '@/lib/loja/scanBus';
import { fillFromQr, formOf, newForm, readExpenseForm, toldOf } from '@/lib/negocio/expenseForm';
import { parseNfce } from '@/lib/negocio/nfce';
import { expenses } from '@/lib/negocio/stores';
import { useToast } from '@/lib/toast/useToast';

/** The form of one expense. An unknown id makes a new one, which starts with what the code of its receipt said. */
export function useExpenseForm(id: string | undefined, nfe: string | undefined) {
  const { saveExpense, dropMediaOf } = useExtras();
  const { show } = useToast();
  const { items, remove } = expenses.use();
  const stored = items.find((expense) => expense.id === id);
  const [blank] = useState(() => newForm(parseNfce(nfe ?? ''), today()));
  const form = useRecordForm(stored, formOf, blank, readExpenseForm);
  const expenseId = form.id;
  const isNew = !form.edited;
  const isKept = useRef(false);
  // A receipt that was attached to nothing would stay in the cloud, out of sight.
  useEffect(
    () => () => void (isKept.current || (isNew && dropMediaOf(expenseId))),
    [dropMediaOf, expenseId, isNew],
  );

  const { push } = useRouter();
  /** The QR code that was read last. */
  const [scanned, setScanned] = useState(nfe);
  useEffect(() => () => onReceiptScan(null), []);
  const scan = () => {
    // Into this form: what was typed and attached here belongs to the same receipt.
    onReceiptScan((code) => {
      form.type(fillFromQr(parseNfce(code)));
      setScanned(code);
    });
    push('/scanner');
  };

  const told = form.edited ? null : toldOf(form.form);
  const before = usePaidBefore(told);
  const { meant, enter } = useTold(before.meant ? null : told, null, 'negocio');

  return {
    ...form,
    meant: before.meant ?? meant,
    expenseId,
    scanned,
    scan,
    save: () =>
      form.submit(async (typed) => {
        await saveExpense({ ...typed, id: expenseId });
        isKept.current = true;
        before.link(expenseId);
        // The payment of a bill counts with the expense that it is.
        const paid = await enter({ matchRef: `expense:${expenseId}` });
        const undo = () => {
          paid?.undo();
          remove(expenseId);
        };
        if (paid) show('Despesa registrada. Conta paga.', { undo });
      }),
  };
}

export type ExpenseFormState = ReturnType<typeof useExpenseForm>;
