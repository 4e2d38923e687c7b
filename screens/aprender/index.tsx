/*
 * Builds the school's front page around the stored progress: the level card and the lesson list
 * wait for it, while the buttons and the disclaimer show at once.
 */
import { useRouter } from 'expo-router';
import { useEffect } from 'react';

import { ClosedMonth } from '@/components/escola/curso/ClosedMonth';
import { LessonList } from '@/components/escola/curso/LessonList';
import { LevelCard } from '@/components/escola/curso/LevelCard';
import { ShortDisclaimer } from '@/components/escola/ShortDisclaimer';
import { Button, Row, Screen, SkeletonList } from '@/components/ui';
import { courseState } from '@/lib/escola/course';
import { scheduleEduReminders } from '@/lib/escola/reminder';
import { useProgress } from '@/lib/escola/useProgress';
import { monthOf, shiftMonth } from '@/lib/format/months';
import { useToday } from '@/lib/format/useNow';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The money school: its lessons, and the ways to the person's own money. */
export default function Aprender() {
  const { push } = useRouter();
  const { sp } = useTheme();
  const { ready, progress } = useProgress();
  const lastMonth = shiftMonth(monthOf(useToday()), -1);
  const { done } = progress;
  // Nothing is scheduled before the stored progress is known, as done may not yet hold the
  // finished lessons. A changed done schedules again. The void drops the result, because React
  // takes whatever an effect returns for its clean-up.
  useEffect(() => void (ready && scheduleEduReminders(done)), [ready, done]);

  // The card for the closed month shows while the last summary seen is of another month. In May it
  // compares with April, the same test the summary screen makes before it marks the month as seen.
  return (
    <Screen
      title="Escola do Dinheiro"
      subtitle="Lições de 1 minuto. Sem palavra difícil."
      back
      bottomPad={24}
    >
      {ready ? <LevelCard state={courseState(progress)} /> : <SkeletonList n={1} />}
      {ready && progress.lastSummaryMonth !== lastMonth && <ClosedMonth />}
      <Row style={{ marginBottom: sp(14) }}>
        <Button
          small
          icon="wallet-outline"
          label="Com o seu dinheiro"
          onPress={() => push('/aprender/meu-dinheiro')}
        />
        <Button
          small
          variant="secondary"
          icon="list-outline"
          label="Comparar opções"
          onPress={() => push('/aprender/opcoes')}
        />
        <Button
          small
          variant="secondary"
          icon="book-outline"
          label="Glossário"
          onPress={() => push('/aprender/glossario')}
        />
      </Row>
      {ready && <LessonList progress={progress} />}
      <ShortDisclaimer />
    </Screen>
  );
}
