/*
 * Draws one panel for each block title and fills it with that block's lessons, each row with its
 * status from the progress handed in. Pressing a row opens the lesson by its id.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { lessonStatus } from '@/lib/escola/course';
import { BLOCKS, LESSONS } from '@/lib/escola/lessons';
import type { LearningProgress } from '@/lib/escola/records';

/** All lessons, block by block. */
export function LessonList({ progress }: { progress: LearningProgress }) {
  const { push } = useRouter();
  return BLOCKS.map((title, block) => {
    // Blocks are matched by their index in BLOCKS, counted from 0, while the title counts from 1:
    // lessons with block 2 stand under "3.". Reordering BLOCKS would therefore move lessons under
    // other titles.
    const lessons = LESSONS.filter((lesson) => lesson.block === block);
    return (
      <Panel key={title} title={`${block + 1}. ${title}`}>
        {lessons.map(({ id, icon, title: name }) => (
          <ListItem
            key={id}
            icon={icon}
            area="financeiro"
            title={name}
            subtitle={lessonStatus(progress, id)}
            wrap
            onPress={() => push({ pathname: '/aprender/[licao]', params: { licao: id } })}
          />
        ))}
      </Panel>
    );
  });
}
