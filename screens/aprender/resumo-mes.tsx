/*
 * Sums up the month before the current one and marks that summary as seen. The progress and the
 * plan load separately, each with its own ready flag: the first decides about the marking, the
 * second about what is drawn.
 */
import { useRouter } from 'expo-router';
import { useEffect } from 'react';

import { MonthParts } from '@/components/escola/MonthParts';
import { ShortDisclaimer } from '@/components/escola/ShortDisclaimer';
import { Button, Card, Panel, Row, Screen, SkeletonList, T } from '@/components/ui';
import { EDU_CONFIG } from '@/lib/escola/config';
import { monthCloseCopy, monthLabel } from '@/lib/escola/monthClose';
import { usePlan } from '@/lib/escola/usePlan';
import { useProgress } from '@/lib/escola/useProgress';
import { monthOf, shiftMonth } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Looks back at the month that has just closed. */
export default function ResumoMes() {
  const { replace, dismissTo } = useRouter();
  const { sp } = useTheme();
  const money = useMoney();
  const { progress, ready: isKnown, markSummarySeen } = useProgress();
  const month = shiftMonth(monthOf(useToday()), -1);
  // The || also replaces a percentage of 0 with the default, not just a missing one.
  const { plan, current, ready } = usePlan(progress.pct || EDU_CONFIG.defaultPct, month);
  // Without isKnown, the progress from before loading could pass for an unseen month.
  const isNew = isKnown && progress.lastSummaryMonth !== month;
  // Opening the screen is enough to mark the month, even while its figures still load. Once the
  // stored month equals this one, isNew is false and the effect does nothing more.
  useEffect(() => {
    if (isNew) markSummarySeen(month);
  }, [isNew, markSummarySeen, month]);

  const { title, body, tip } = monthCloseCopy(plan, money, monthLabel(month));
  // Both buttons take this screen off the stack, so going back from where they lead doesn't return
  // to the summary.
  return (
    <Screen title="Resumo do mês" subtitle="Escola do Dinheiro · o que o mês mostrou" back bottomPad={24}>
      {ready ? (
        <>
          <Card style={{ gap: sp(8) }}>
            <T size={18} weight="800">
              {title}
            </T>
            <T size={15}>{body}</T>
            <T size={14} tone="muted">
              {tip}
            </T>
          </Card>
          {!plan.isEmpty && (
            <Panel title="Números do mês">
              <MonthParts month={current} />
            </Panel>
          )}
        </>
      ) : (
        <SkeletonList n={2} />
      )}
      <Row style={{ marginBottom: sp(14) }}>
        <Button small icon="school-outline" label="Ver lições" onPress={() => dismissTo('/aprender')} />
        <Button
          small
          variant="secondary"
          icon="wallet-outline"
          label="Com o seu dinheiro"
          onPress={() => replace('/aprender/meu-dinheiro')}
        />
      </Row>
      <ShortDisclaimer />
    </Screen>
  );
}
