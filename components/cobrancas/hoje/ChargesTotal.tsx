/*
 * Shows the sum still to be received, with a line on what it is made of. The sum comes from the
 * parent and is not added up here; colour and text follow the number of charges.
 */
import { Card, CountUp, T, toneColor } from '@/components/ui';
import type { Charge } from '@/lib/cobrancas/charges';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What all clients together still owe. */
export function ChargesTotal({ charges, total }: { charges: readonly Charge[]; total: number }) {
  const { c } = useTheme();
  const money = useMoney();
  const { length } = charges;
  // Two visits are counted as "atendimento", a visit and a sale as "pagamento". The empty list is
  // tested first, because every is true for it.
  return (
    <Card>
      <T size={12} weight="700" tone="muted" style={{ letterSpacing: 0.8 }}>
        TOTAL A RECEBER
      </T>
      <CountUp
        value={total}
        format={money}
        size={34}
        weight="800"
        style={{ color: toneColor(c, length > 0 ? 'warn' : 'accent'), letterSpacing: -0.8 }}
      />
      <T size={14} tone="muted">
        {length === 0
          ? 'Tudo recebido'
          : charges.every(({ row }) => row.kind === 'visit')
            ? `${counted(length, 'atendimento')} com pagamento em aberto`
            : `${counted(length, 'pagamento')} em aberto`}
      </T>
    </Card>
  );
}
