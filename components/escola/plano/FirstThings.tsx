/*
 * Checks three things off the plan: no debt, no late bills and a full emergency reserve. Amounts
 * are added to a label when there is something to report, and the reserve also gets a bar.
 */
import { View } from 'react-native';

import { CheckLine, Panel, ProgressBar } from '@/components/ui';
import type { MoneyPlan } from '@/lib/escola/buildPlan';
import { EDU_CONFIG } from '@/lib/escola/config';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What comes before saving for anything else. */
export function FirstThings({ plan }: { plan: MoneyPlan }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  // The reserve counts as ready at a reservePct of exactly 1; 0.99 still warns. With a target of 0
  // the bar is left out, though the line stays.
  const { debt, lateBills, reserveNow, reserveTarget, reservePct } = plan;
  // A debt of 0 leaves the label bare. The late bills work alike: 2 of them add " (2
  // atrasada(s))".
  const owed = debt > 0 ? ` (${money(debt)})` : '';
  const late = lateBills > 0 ? ` (${lateBills} atrasada(s))` : '';
  const months = `${EDU_CONFIG.reserveMonthsAutonomo} meses de gastos`;
  return (
    <Panel title="Antes de tudo">
      <CheckLine warn ok={debt <= 0} label={`Sem fatura vencida no cartão nem saldo negativo${owed}`} />
      <CheckLine warn ok={lateBills === 0} label={`Contas do mês em dia${late}`} />
      <CheckLine
        warn
        ok={reservePct === 1}
        label={`Reserva de emergência: ${money(reserveNow)} de ${money(reserveTarget)} (${months})`}
      />
      {reserveTarget > 0 && (
        <View style={{ marginTop: sp(8) }}>
          <ProgressBar value={reservePct} color={c.green} label="Reserva de emergência" />
        </View>
      )}
    </Panel>
  );
}
