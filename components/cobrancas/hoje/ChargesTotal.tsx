import { Card, CountUp, T, toneColor } from '@/components/ui';
import { amountDue } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What all clients together still owe. */
export function ChargesTotal({ charges }: { charges: readonly Appointment[] }) {
  const { c } = useTheme();
  const money = useMoney();
  const { length } = charges;
  return (
    <Card>
      <T size={12} weight="700" tone="muted" style={{ letterSpacing: 0.8 }}>
        TOTAL A RECEBER
      </T>
      <CountUp
        value={sum(charges.map(amountDue))}
        format={money}
        size={34}
        weight="800"
        style={{ color: toneColor(c, length > 0 ? 'warn' : 'accent'), letterSpacing: -0.8 }}
      />
      <T size={14} tone="muted">
        {length > 0 ? `${counted(length, 'atendimento')} com pagamento em aberto` : 'Tudo recebido'}
      </T>
    </Card>
  );
}
