/*
 * Joins the bill form with the scanner, the barcode field and the bill store. A code from either
 * source is parsed: if that succeeds, fill writes its values into the form and a toast tells what
 * was read, otherwise the raw text just stays in the barcode field. Saving goes through the form's
 * submit, so the store gets only what the reader has accepted.
 */
import { useScanner } from '@/components/loja/useScanner';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { fmtShort, today } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { fillFrom, formOf, newForm, readBillForm } from '@/lib/pessoal/contas/billForm';
import { boletoTyped, parseBoleto, readText, type BoletoInfo } from '@/lib/pessoal/contas/boleto';
import type { FinBill } from '@/lib/pessoal/records';
import { bills } from '@/lib/pessoal/stores';
import { useAccountOptions } from '@/lib/pessoal/useOptions';
import { useToast } from '@/lib/toast/useToast';

/** The form of one bill; without `bill`, of a new one. A code that is pasted, typed or scanned fills it in. */
export function useBillForm(bill: FinBill | undefined) {
  const { save } = bills.use();
  const accounts = useAccountOptions();
  const { show } = useToast();
  const money = useMoney();
  const state = useRecordForm(bill, formOf, newForm(accounts[0]?.[0] ?? ''), (typed, edited) =>
    readBillForm(typed, today(), edited),
  );
  const { id, form, type } = state;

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
      // form.barcode still holds the previous text here, so boletoTyped gets both the old and the
      // new one.
      const info = boletoTyped(barcode, form.barcode, today());
      if (info) fill(info);
      else type({ barcode });
    },
    store: () =>
      state.submit((typed) => {
        // The order of the spreads matters: an existing bill overrides the two defaults, so
        // editing doesn't reset them, and the typed values override the bill.
        save({ active: true, notifiedFor: null, ...bill, ...typed, id });
        const { autoPay, nextDue } = typed;
        // A bill due today already counts, as does an overdue one.
        show(
          autoPay && nextDue <= today()
            ? `Conta salva. O pagamento de ${fmtShort(nextDue, today())} entra sozinho.`
            : 'Conta salva. Você será avisado antes do vencimento.',
        );
      }),
  };
}

/**
 * Derived from the hook, so SplitField's props follow its changes.
 */
export type BillFormState = ReturnType<typeof useBillForm>;
