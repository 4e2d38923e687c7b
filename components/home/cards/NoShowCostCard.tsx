/*
 * Tells how many clients failed to come this month and how much money that cost, then suggests a
 * deposit for online booking. The count and the loss come from noShowLoss over the appointments of
 * the month; the advice depends on the booking settings in the profile. Its two buttons lead to
 * those settings and to the report.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';

import { Button, Card, Row, T } from '@/components/ui';
import { fromDay } from '@/lib/agenda/onDay';
import { useData } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';
import { monthName, monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { noShowLoss } from '@/lib/negocio/relatorios/monthReport';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the clients who did not come this month have cost, and what helps; nothing while all came. */
export function NoShowCostCard({ today }: { today: Day }) {
  const { push } = useRouter();
  const { c, sp } = useTheme();
  const { appointments } = useData();
  const { booking } = useProfile().profile;
  const money = useMoney();
  const month = monthOf(today);
  // The list is cut at the first of the month before the loss is worked out: a month of 2025-03
  // gives 2025-03-01. The memo spares this work until the appointments or the month change.
  const { count, lost } = useMemo(
    () => noShowLoss(fromDay(appointments, `${month}-01`), month),
    [appointments, month],
  );
  if (count === 0) return null;

  // No booking settings, no deposit type and the type 'none' all count as no deposit. The same
  // flag picks the advice and the button's label, so the two stay in step.
  const asksDeposit = !!booking?.depositType && booking.depositType !== 'none';
  const missed = counted(count, 'cliente faltou', 'clientes faltaram');
  return (
    <Card accent={c.warn}>
      <T size={12} weight="800" tone="warn" style={{ letterSpacing: 0.8 }}>
        {`FALTAS EM ${monthName(month).toUpperCase()}`}
      </T>
      <T size={17} weight="800" style={{ marginTop: 4 }}>
        {lost > 0 ? `${missed} · ${money(lost)} não entraram` : missed}
      </T>
      <T size={14} tone="muted" style={{ marginTop: 4, marginBottom: sp(12) }}>
        {asksDeposit
          ? 'O sinal por Pix está ligado na agenda online. Ajuste o valor se as faltas continuarem.'
          : 'Um sinal por Pix na hora de agendar costuma proteger o horário. Dá para ligar em um minuto, só para a agenda online.'}
      </T>
      <Row>
        <Button
          small
          variant="secondary"
          label={asksDeposit ? 'Ajustar sinal' : 'Ligar sinal por Pix'}
          onPress={() => push('/ajustes/agenda-online')}
        />
        <Button small variant="ghost" label="Ver relatório" onPress={() => push('/relatorio')} />
      </Row>
    </Card>
  );
}
