import { useState } from 'react';

import { useScanner } from '@/components/loja/useScanner';
import { changesOf } from '@/lib/data/changesOf';
import { uid } from '@/lib/data/ids';
import { useForm } from '@/lib/form/useForm';
import { today } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { fillFrom, formOf, newForm, readBillForm } from '@/lib/pessoal/contas/billForm';
import { boletoTyped, parseBoleto, readText, type BoletoInfo } from '@/lib/pessoal/contas/boleto';
import type { FinBill } from '@/lib/pessoal/records';
import { bills } from '@/lib/pessoal/stores';
import { useAccountOptions } from '@/lib/pessoal/useOptions';
import { useToast } from '@/lib/toast/useToast';

/** The form of one bill; without `bill`, of a new one. A code that is pasted, typed or scanned fills it in. */
export function useBillForm(bill: FinBill | undefined) {
  const { save, update } = bills.use();
  const accounts = useAccountOptions();
  const { show } = useToast();
  const money = useMoney();
  // Given once, so that two taps make one bill.
  const [newId] = useState(uid);
  const state = useForm(bill ? formOf(bill) : newForm(accounts[0]?.[0] ?? ''), readBillForm);
  const { form, type } = state;

  const fill = (info: BoletoInfo) => {
    type(fillFrom(info));
    show(readText(info, money));
  };
  const scan = useScanner((code) => {
    const info = parseBoleto(code, today());
    if (info) fill(info);
    else type({ barcode: code });
  }, 'boleto');

  return {
    ...state,
    accounts,
    scan,
    typeCode(barcode: string) {
      const info = boletoTyped(barcode, form.barcode, today());
      if (info) fill(info);
      else type({ barcode });
    },
    /** Of a bill that is there already only what was typed changes: it may have been paid while the form was open. */
    store: () =>
      state.submit((typed) => {
        if (bill) update(bill.id, changesOf(typed, bill));
        else save({ ...typed, id: newId, active: true, notifiedFor: null });
        show('Conta salva. Você será avisado antes do vencimento.');
      }),
  };
}

export type BillFormState = ReturnType<typeof useBillForm>;
