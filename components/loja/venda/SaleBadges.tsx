/*
 * Draws two badges for a sale: where its payment stands, and by which method it was made.
 */
import { Badge, Row } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { METHOD_LABEL, type Sale } from '@/lib/loja/records';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function SaleBadges({ sale }: { sale: Sale }) {
  const { canceled, paid, method } = sale;
  const { c, sp } = useTheme();
  const money = useMoney();
  const { received, due } = soldMoney(sale);
  // With 40 received and 60 due this names the missing 60; with nothing received it is just
  // pending.
  const open = received > 0 ? `Falta ${money(due)}` : 'Pendente';
  // The order matters: a sale that is both canceled and paid reads "Cancelada".
  const [state, color] = canceled ? ['Cancelada', c.danger] : paid ? ['Paga', c.green] : [open, c.warn];
  return (
    <Row style={{ marginBottom: sp(14) }}>
      <Badge label={state} color={color} />
      <Badge label={METHOD_LABEL[method]} color={c.accentInk} />
    </Row>
  );
}
