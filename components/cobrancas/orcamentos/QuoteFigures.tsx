/*
 * Shows two figures about the quotes: the money accepted this month and the rate of acceptance.
 * Both are worked out from the given list on each render.
 */
import { Row, Stat } from '@/components/ui';
import { acceptedInMonth, acceptRate } from '@/lib/cobrancas/orcamentos/quotes';
import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';

export function QuoteFigures({ quotes }: { quotes: Quote[] }) {
  const money = useMoney();
  const accepted = money(acceptedInMonth(quotes, useToday()));
  // Null means there is no rate to show, which is drawn as a dash and read out as having no
  // answers yet. A rate of 0 is a real figure and shows as 0%.
  const rate = acceptRate(quotes);
  return (
    <Row gap={10}>
      <Stat label="ACEITOS NO MÊS" value={accepted} accessibilityLabel={`Aceitos no mês ${accepted}`} />
      <Stat
        label="TAXA DE ACEITE"
        value={rate === null ? '—' : `${rate}%`}
        accessibilityLabel={
          rate === null ? 'Taxa de aceite: sem respostas ainda' : `Taxa de aceite ${rate} por cento`
        }
      />
    </Row>
  );
}
