/*
 * Lists in a panel what a savings simulation assumes, in Portuguese. The deposits come from the
 * props, the Selic and CDI figures from the given rates snapshot; nothing is calculated here
 * beyond formatting.
 */
import { Panel, T } from '@/components/ui';
import type { RatesSnapshot } from '@/lib/escola/rates';
import { pct } from '@/lib/escola/rateText';
import type { SavingsSimulation } from '@/lib/escola/simulate';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';

type Props = { monthly: number; simulation: SavingsSimulation; rates: RatesSnapshot };

/** What the simulation takes for granted. */
export function PremisesPanel({ monthly, simulation, rates }: Props) {
  const money = useMoney();
  const { invested, months } = simulation;
  // Each sentence doubles as its React key, so no two may read the same. The 8,5%, 22,5% to 15%
  // and 30 days are plain text: they stay as they are when `rates` changes.
  const premises = [
    `Guardar ${money(monthly)} por mês durante ${counted(months, 'mês', 'meses')} (total de ${money(invested)}).`,
    `Taxas de hoje mantidas o ano todo: Selic ${pct(rates.selic)}, CDI ${pct(rates.cdi)}. Elas vão mudar.`,
    'Poupança: 0,5% ao mês + TR (regra quando a Selic passa de 8,5%). Tesouro Selic ≈ Selic. CDB = 100% do CDI.',
    'Imposto de renda descontado pela tabela regressiva (22,5% a 15%). Sem resgates antes de 30 dias (sem IOF). Sem tarifas.',
    'Valores aproximados. Simulação não é garantia de resultado.',
  ];
  return (
    <Panel title="Premissas da simulação">
      {premises.map((premise) => (
        <T key={premise} size={12} tone="muted" style={{ marginTop: 4 }}>
          {`• ${premise}`}
        </T>
      ))}
    </Panel>
  );
}
