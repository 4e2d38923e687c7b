import type { Payment } from '@/lib/data/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The states of a payment, for `Choices`. */
export function usePaymentOptions(): [Payment, string, string][] {
  const { c } = useTheme();
  return [
    ['Pendente', 'Pendente', c.warn],
    ['Pago', 'Pago', c.green],
  ];
}
