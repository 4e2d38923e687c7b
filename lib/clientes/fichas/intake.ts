import type { ClientIntake } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import type { Day } from '@/lib/format/dates';
import type { IntakeQuestion } from '@/lib/perfil/areaSettings';
import { DEFAULT_INTAKE } from '@/lib/perfil/defaults';
import type { Profile } from '@/lib/perfil/records';

import type { Answers } from './validateAnswers';

/** What every client is asked before being attended. */
export const questionsOf = ({ intakeQuestions }: Pick<Profile, 'intakeQuestions'>): IntakeQuestion[] =>
  intakeQuestions?.length ? intakeQuestions : DEFAULT_INTAKE;

/** A client's intake while it is filled in. */
export interface IntakeForm {
  /** Those given here: the rest may still arrive from the client's own phone. */
  changed: Answers;
  signature: string;
}

export const intakeForm = (intake?: ClientIntake | null): IntakeForm => ({
  changed: {},
  signature: intake?.signature ?? '',
});

/** An intake that was signed before keeps its day. */
export function readIntake(
  { changed, signature }: IntakeForm,
  stored: ClientIntake | null | undefined,
  today: Day,
): FormRead<IntakeForm, ClientIntake> {
  if (!signature) {
    const message = 'Peça para o cliente assinar antes de salvar.';
    return { errors: { signature: message }, message };
  }
  const signedAt = (signature === stored?.signature && stored.signedAt) || today;
  return { value: { answers: { ...stored?.answers, ...changed }, signature, signedAt } };
}

/** A new question, as it is typed. */
export const NEW_QUESTION: Pick<IntakeQuestion, 'label' | 'type'> = { label: '', type: 'texto' };

export const readQuestion = ({
  label,
  type,
}: typeof NEW_QUESTION): FormRead<typeof NEW_QUESTION, typeof NEW_QUESTION> =>
  label.trim() ? { value: { label: label.trim(), type } } : { errors: {} };
