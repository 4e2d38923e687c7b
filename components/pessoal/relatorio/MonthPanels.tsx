/*
 * Lists a month's figures in two panels, business and household, each closing with its result. The
 * results come ready in `month` and are not summed from the lines shown. `resultTone` colours
 * both, and it is exported for use elsewhere.
 */
import { Panel, TotalLine, type Tone } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { UnifiedMonth } from '@/lib/pessoal/unifiedMonth';

/** A result in its colour: a loss is red. */
export const resultTone = (amount: number): Tone => (amount < 0 ? 'danger' : 'green');

/** A month of the business and of the household, line by line. */
export function MonthPanels({ month }: { month: UnifiedMonth }) {
  // Product costs and business expenses get a minus sign as text before the formatted amount, so
  // they are expected as positive numbers.
  const money = useMoney();
  // Other income has a line only when it isn't zero. A result of exactly 0 is green, since only
  // amounts below it count as a loss.
  const { bizOther, bizProfit, personalNet } = month;
  return (
    <>
      <Panel title="Negócio">
        <TotalLine label="Serviços recebidos" value={money(month.services)} />
        <TotalLine label="Vendas da loja" value={money(month.store)} />
        {bizOther !== 0 && <TotalLine label="Outras receitas" value={money(bizOther)} />}
        <TotalLine label="Custo dos produtos" value={`− ${money(month.cogs)}`} />
        <TotalLine label="Despesas do negócio" value={`− ${money(month.expenses)}`} />
        <TotalLine large label="Lucro" value={money(bizProfit)} tone={resultTone(bizProfit)} />
      </Panel>
      <Panel title="Pessoal">
        <TotalLine label="Entradas" value={money(month.personalIncome)} tone="green" />
        <TotalLine label="Saídas" value={money(month.personalExpense)} />
        <TotalLine large label="Sobra" value={money(personalNet)} tone={resultTone(personalNet)} />
      </Panel>
    </>
  );
}
