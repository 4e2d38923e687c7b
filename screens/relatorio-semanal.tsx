/*
 * Reports one week of business and household money, and offers it as a text to share. The start of
 * the week, from, is the state that drives the page: useWeek loads the report for it, and the
 * arrows move it by whole weeks. The financial health and the post idea come from useLife instead,
 * so they do not follow the chosen week.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { ShareSummary } from '@/components/negocio/relatorios/ShareSummary';
import { BusinessWeek, HouseholdWeek, SHORT_DAYS } from '@/components/negocio/relatorios/WeekPanels';
import { PeriodNav, Screen, SkeletonList, T } from '@/components/ui';
import { addDays, fmtShort, weekStart } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { useLife } from '@/lib/life/useLife';
import { weekLifeLines } from '@/lib/life/week';
import { useWeek } from '@/lib/negocio/relatorios/useReports';
import { weeklyText } from '@/lib/negocio/relatorios/weeklyText';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** A week of the business and of the household, against the one before. */
export default function RelatorioSemanal() {
  const { sp } = useTheme();
  const money = useMoney();
  const life = useLife();
  const thisWeek = weekStart(useToday());
  const isAboutLast = useLocalSearchParams().semana === 'passada';
  // The parameter counts only on the first render; after that the arrows alone move the week.
  const [from, setFrom] = useState(() => (isAboutLast ? addDays(thisWeek, -7) : thisWeek));
  const week = useWeek(from);
  // Also true for a start beyond this week. If a new week begins while the page is open, this
  // turns false by itself.
  const isLast = from >= thisWeek;
  // Six days on, because both ends count: a week from the 2nd runs to the 8th.
  const days = `${fmtShort(from)} – ${fmtShort(addDays(from, 6))}`;
  // Without health, score falls back to null and level is undefined, but the line that prints
  // level appears only when score is not null.
  const { score = null, level } = life?.health ?? {};
  // Must be the very object held in byDay: the day's name is found with indexOf, which compares by
  // identity, so a copy would give -1 and no name.
  const best = week?.report.best;
  const idea = (life?.business && life.ideas[0]?.title) || null;

  return (
    <Screen title="Relatório semanal" subtitle="Negócio, casa e metas" back bottomPad={24}>
      <PeriodNav
        caption={isLast ? `${days} · esta\xa0semana` : days}
        back="Semana anterior"
        forward="Próxima semana"
        onMove={(by) => setFrom(addDays(from, 7 * by))}
        isLast={isLast}
      />
      {week ? (
        <>
          <BusinessWeek report={week.report} locked={week.locked} isRunning={isLast} />
          {!week.locked.includes('pessoal') && <HouseholdWeek week={week.household} />}
          <View style={{ marginBottom: sp(14) }}>
            {score !== null && <T size={14} tone="muted">{`Saúde financeira: ${score}/100 (${level})`}</T>}
            {best && (
              <T size={14} tone="muted">
                {`Melhor dia: ${SHORT_DAYS[week.report.byDay.indexOf(best)]} (${money(best.value)})`}
              </T>
            )}
          </View>
          <ShareSummary
            text={() => weeklyText(week.report, week.name, weekLifeLines(week.household, { score, idea }))}
            locked={week.locked}
          />
        </>
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}
