import { Row, Stat } from '@/components/ui';
import { giftBalance, giftSalesIn, giftState } from '@/lib/cobrancas/vales/balance';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function GiftFigures({ cards, today }: { cards: readonly GiftCard[]; today: Day }) {
  const { sp } = useTheme();
  const money = useMoney();
  const usable = cards.filter((card) => giftState(card, today) === 'ativo');
  const sold = money(giftSalesIn(cards, monthOf(today)));
  const left = money(sum(usable.map(giftBalance)));
  return (
    <Row gap={10} style={{ marginBottom: sp(14) }}>
      <Stat label="VENDIDO NO MÊS" value={sold} tone="green" accessibilityLabel={`Vendido no mês ${sold}`} />
      <Stat label="SALDO A USAR" value={left} accessibilityLabel={`Saldo a usar ${left}`} />
    </Row>
  );
}
