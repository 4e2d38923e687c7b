/*
 * Shows the rates of a snapshot in a box with their source and date, or a hint to go online while
 * there are none. Today's date is needed just to tell whether the snapshot may be outdated.
 */
import { View } from 'react-native';

import { T } from '@/components/ui';
import type { RatesSnapshot } from '@/lib/escola/rates';
import { brDate, mayBeOutdated, pct } from '@/lib/escola/rateText';
import { useToday } from '@/lib/format/useNow';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The country's rates, with their source and date. */
export function RatesBar({ rates }: { rates: RatesSnapshot }) {
  const { c, sp } = useTheme();
  const today = useToday();
  // A null selic stands for the whole snapshot not being loaded. The hooks stay above this return,
  // since React needs them called in the same order on every render.
  if (rates.selic === null) {
    return (
      <T size={12} tone="muted" style={{ marginBottom: sp(12) }}>
        Taxas do Banco Central ainda não carregadas. Conecte-se à internet uma vez para ver os valores do dia.
      </T>
    );
  }
  const box = { borderWidth: 1, borderColor: c.border, borderRadius: 12, padding: sp(10), gap: sp(2) };
  return (
    <View style={[box, { marginBottom: sp(12) }]}>
      <T size={13}>
        {`Taxas de hoje · Selic ${pct(rates.selic)} · CDI ${pct(rates.cdi)} · Inflação 12m ${pct(rates.ipca)}`}
      </T>
      <T size={12} tone="muted">
        {`Fonte: Banco Central · atualizado em ${brDate(rates.date)}`}
        {mayBeOutdated(rates, today) && ' · pode estar desatualizado'}
      </T>
    </View>
  );
}
