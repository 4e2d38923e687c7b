/*
 * Points from the charges to the club screen when members have overdue dues, with their number and
 * sum. It reads the club store itself, so the parent passes only the day.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';

import { Card, T } from '@/components/ui';
import { clubDues } from '@/lib/cobrancas/clube/figures';
import { club } from '@/lib/cobrancas/clube/stores';
import type { Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The club has a screen of its own for what its members owe. */
export function ClubDues({ today }: { today: Day }) {
  const { push } = useRouter();
  const { items } = club.use();
  const { c } = useTheme();
  const money = useMoney();
  // Worked out again only when the members or the day change.
  const { count, total } = useMemo(() => clubDues(items, today), [items, today]);
  // Without overdue dues the card takes no room at all.
  if (count === 0) return null;
  return (
    <Card
      accent={c.warn}
      onPress={() => push('/clube')}
      accessibilityLabel={`Mensalidades do clube vencidas: ${count}`}
    >
      <T weight="700">{`Mensalidades do clube: ${count} vencida(s) · ${money(total)}`}</T>
      <T size={14} tone="muted">
        Toque para cobrar ou dar baixa.
      </T>
    </Card>
  );
}
