import { cancelEduReminders, ensurePermission } from '@/lib/agenda/notifications';
import { planWeekly } from '@/native/notifications';

import { LESSONS } from './lessons';
import type { LearningProgress } from './records';

/**
 * Invites to the next lesson each Sunday at ten, as long as there is one. Asks for the permission to do so, unless told
 * how else to know of it.
 */
export async function scheduleEduReminders(
  done: LearningProgress['done'],
  isAllowed: () => Promise<boolean> = ensurePermission,
): Promise<void> {
  try {
    const next = LESSONS.find(({ id }) => !done[id]);
    if (!next) return await cancelEduReminders();
    if (!(await isAllowed())) return;
    await planWeekly({
      id: 'edu-lesson-weekly',
      channel: { id: 'escola', name: 'Escola do Dinheiro' },
      weekday: 0,
      hour: 10,
      title: 'Escola do Dinheiro',
      body: `Tem uma lição de 1 minuto te esperando: ${next.title}`,
      data: { href: `/aprender/${next.id}` },
    });
  } catch {
    // Nobody who learns has to hear that an invitation could not be planned.
  }
}
