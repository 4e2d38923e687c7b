/*
 * Shows the level badge, the finished lessons as text and bar, and a line on quizzes and the next
 * level. The state comes reckoned from the caller; here it is set against the lengths of LESSONS
 * and QUIZZES, so the totals follow when either list grows. Screen readers get the row as one
 * group with a label of its own.
 */
import { View } from 'react-native';

import { Card, Ico, ProgressBar, T, type IconName } from '@/components/ui';
import type { CourseState } from '@/lib/escola/course';
import { LESSONS } from '@/lib/escola/lessons';
import { QUIZZES } from '@/lib/escola/quizzes';
import type { Level } from '@/lib/escola/records';
import { counted } from '@/lib/format/words';
import { onColor } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** How far the person is in the course, and what is missing to the next level. */
export function LevelCard({ state }: { state: CourseState }) {
  const { c, fs, sp } = useTheme();
  // Finished counts lessons and right counts quizzes. The bar takes a share from 0 to 1, so 6
  // finished out of 12 would give 0.5.
  const { finished, right, level } = state;
  const lessons = `${finished} de ${LESSONS.length} lições`;
  const quizzes = `${right} de ${QUIZZES.length} quizzes certos`;
  // Width, height and radius all come from this one number, which keeps the badge a circle at
  // whatever size fs returns.
  const side = fs(56);
  return (
    <Card>
      <View
        accessible
        role="group"
        aria-label={`${lessons}, nível ${level.name}`}
        style={{ flexDirection: 'row', alignItems: 'center', gap: sp(14) }}
      >
        <View
          style={{
            width: side,
            height: side,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: side / 2,
            backgroundColor: c.green,
          }}
        >
          <Ico name={ICONS[level.name]} size={fs(28)} color={onColor(c.green)} />
        </View>
        <View style={{ flex: 1, gap: 6 }}>
          <T size={18} weight="800">{`Nível ${level.name}`}</T>
          <T size={14}>{lessons}</T>
          <ProgressBar value={finished / LESSONS.length} color={c.green} label={lessons} />
          <T size={13} tone="muted">
            {level.next === null
              ? quizzes
              : `${quizzes} · próximo nível com ${counted(level.next, 'lição', 'lições')}`}
          </T>
        </View>
      </View>
    </Card>
  );
}

/**
 * Typed by the level names, so a new name without an icon fails the type check. It may stand below
 * the component because it is read at render, after the module has loaded.
 */
const ICONS: Record<Level['name'], IconName> = {
  Semente: 'leaf-outline',
  Broto: 'leaf',
  Árvore: 'trophy-outline',
};
