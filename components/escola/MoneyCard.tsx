/*
 * Puts the month's plan into one pressable card: headline, body and, while the reserve is being
 * built, a bar with its amounts. The plan arrives ready made from the caller; the one thing worked
 * out here is the simulation for the body text. Pressing the card opens the full plan.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Card, ProgressBar, T } from '@/components/ui';
import type { MoneyPlan } from '@/lib/escola/buildPlan';
import { planBody, planHeadline } from '@/lib/escola/planText';
import type { RatesSnapshot } from '@/lib/escola/rates';
import { simulate } from '@/lib/escola/simulate';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ShortDisclaimer } from './ShortDisclaimer';

/** The plan of the month in short; leads to the whole of it. */
export function MoneyCard({ plan, rates }: { plan: MoneyPlan; rates: RatesSnapshot }) {
  const { c, sp } = useTheme();
  const router = useRouter();
  const money = useMoney();
  // In these two situations the plan has a monthly amount worth simulating, so planBody gets the
  // result of simulate; in the others it gets null and has to do without. The bar is narrower
  // still: it needs 'reserva' and a target above zero, so 'proximo' shows the simulation but no
  // bar.
  const saves = plan.situation === 'reserva' || plan.situation === 'proximo';
  return (
    <Card
      accent={c.green}
      accessibilityLabel="Escola do Dinheiro: seu mês e o seu dinheiro"
      onPress={() => router.push('/aprender/meu-dinheiro')}
    >
      <View style={{ gap: sp(8) }}>
        <T size={12} weight="800" tone="green">
          ESCOLA DO DINHEIRO
        </T>
        <T weight="800">{planHeadline(plan, money)}</T>
        <T size={14} tone="muted">
          {planBody(plan, money, saves ? simulate(plan.monthly, rates) : null)}
        </T>
        {plan.situation === 'reserva' && plan.reserveTarget > 0 && (
          <>
            <ProgressBar value={plan.reservePct} color={c.green} />
            <T size={13}>{`Reserva: ${money(plan.reserveNow)} de ${money(plan.reserveTarget)}`}</T>
          </>
        )}
        <T size={14} weight="700" tone="accent">
          Ver opções e simulação ›
        </T>
        <ShortDisclaimer />
      </View>
    </Card>
  );
}
