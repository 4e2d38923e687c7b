import type { FormRead } from '@/lib/form/read';
import { parseMoney } from '@/lib/format/money';

/** What is paid, and from where; the account is empty while there is none. */
export interface PaymentForm {
  amount: string;
  accountId: string;
}

interface Payment {
  paid: number;
  accountId: string | null;
}

/** `least` is the smallest amount in reais that makes sense. */
export const paymentReader =
  (least: number) =>
  ({ amount, accountId }: PaymentForm): FormRead<PaymentForm, Payment> => {
    const paid = parseMoney(amount);
    if (paid === null || paid < least) return { errors: { amount: 'Valor inválido.' } };
    return { value: { paid, accountId: accountId || null } };
  };
