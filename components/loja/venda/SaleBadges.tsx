import { Badge, Row } from '@/components/ui';
import { METHOD_LABEL, type Sale } from '@/lib/loja/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function SaleBadges({ sale: { canceled, paid, method } }: { sale: Sale }) {
  const { c, sp } = useTheme();
  const [state, color] = canceled ? ['Cancelada', c.danger] : paid ? ['Paga', c.green] : ['Pendente', c.warn];
  return (
    <Row style={{ marginBottom: sp(14) }}>
      <Badge label={state} color={color} />
      <Badge label={METHOD_LABEL[method]} color={c.accentInk} />
    </Row>
  );
}
