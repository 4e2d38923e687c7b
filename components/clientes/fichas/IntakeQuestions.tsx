/*
 * Edits the list of intake questions: existing ones can be moved up or removed, new ones are added
 * below. The list and its changes come from `useIntakeQuestions`, while the form here holds just
 * the question being typed. Rows are addressed by their place from 0 on, which is bound into the
 * callbacks here because `QuestionRow` passes nothing back.
 */
import { Button, ChoiceField, Field, Panel } from '@/components/ui';
import { NEW_QUESTION, readQuestion } from '@/lib/clientes/fichas/intake';
import { useIntakeQuestions } from '@/lib/clientes/fichas/useIntakeQuestions';
import { useForm } from '@/lib/form/useForm';

import { QuestionRow } from './QuestionRow';

/** What every client is asked before being attended. */
export function IntakeQuestions() {
  const { questions, add, moveUp, remove } = useIntakeQuestions();
  const { form, choice, field, submit, reset } = useForm(NEW_QUESTION, readQuestion);
  const save = async () => {
    // Clears the form after a successful add, so a refused question can still be corrected. The
    // chosen type is carried over: after a "simnao" question the next one starts as "simnao" too.
    if (await submit(add)) reset({ type: form.type });
  };
  return (
    <>
      <Panel title={`Perguntas (${questions.length})`}>
        {questions.map((question, place) => (
          <QuestionRow
            key={question.id}
            place={place}
            label={question.label}
            kind={question.type === 'simnao' ? 'sim/não' : 'texto'}
            last={place === questions.length - 1}
            onMoveUp={() => moveUp(place)}
            onRemove={() => remove(question, place)}
          />
        ))}
      </Panel>
      <Panel title="Nova pergunta">
        <Field
          {...field('label')}
          label="Pergunta"
          placeholder="Ex.: Tem alguma alergia ou restrição?"
          maxLength={120}
        />
        <ChoiceField
          {...choice('type')}
          label="Resposta"
          options={[
            ['texto', 'Resposta em texto'],
            ['simnao', 'Sim / Não'],
          ]}
        />
        <Button icon="add" label="Adicionar pergunta" onPress={() => void save()} />
      </Panel>
    </>
  );
}
