import { uid } from '@/lib/data/ids';
import type { IntakeQuestion } from '@/lib/perfil/areaSettings';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

import { movedUp, putBack } from '../placed';

import { questionsOf } from './intake';

/** The questions of the intake. The usual ones become the business's own with the first change. */
export function useIntakeQuestions() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const change = (next: (questions: IntakeQuestion[]) => IntakeQuestion[]) =>
    update((now) => ({ intakeQuestions: next(questionsOf(now)) }));
  return {
    questions: questionsOf(profile),
    add: (question: Omit<IntakeQuestion, 'id'>) => change((now) => [...now, { ...question, id: uid() }]),
    moveUp: (place: number) => change((now) => movedUp(now, place)),
    remove(question: IntakeQuestion, place: number) {
      change((now) => now.filter(({ id }) => id !== question.id));
      show('Pergunta removida.', {
        // Without the last one the usual questions are shown: they are not to be put in beside it.
        undo: () =>
          update(({ intakeQuestions: now = [] }) => ({ intakeQuestions: putBack(now, place, question) })),
      });
    },
  };
}
