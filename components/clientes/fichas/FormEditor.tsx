/*
 * Edits one form in place: its title, its signature and its questions are written through edit
 * under the form's id, without a save button. The question being typed is apart from this: it has
 * its own state and joins the form once it is submitted. "Pronto" therefore tries to add it before
 * closing.
 */
import { Button, Chip, DeleteButton, Field, Panel, Row, Screen, T } from '@/components/ui';
import { FIELD_TYPES, formTitle, LONGEST_TITLE } from '@/lib/clientes/fichas/customForms';
import { NEW_FIELD, readField } from '@/lib/clientes/fichas/fieldForm';
import type { CustomForms } from '@/lib/clientes/fichas/useCustomForms';
import { movedUp } from '@/lib/clientes/placed';
import { uid } from '@/lib/data/ids';
import type { FormField } from '@/lib/data/records';
import { useForm } from '@/lib/form/useForm';
import { useLiveField } from '@/lib/form/useLiveField';
import type { CustomForm } from '@/lib/perfil/areaSettings';
import { useToast } from '@/lib/toast/useToast';

import { NewField } from './NewField';
import { QuestionRow } from './QuestionRow';

type Props = { form: CustomForm; forms: CustomForms; onClose: () => void };

/** One form, each change of which is kept at once. */
export function FormEditor({ form, forms: { edit, remove }, onClose }: Props) {
  const { show } = useToast();
  const { id, title, fields, signature } = form;
  const name = useLiveField(title, formTitle, (typed) => edit(id, () => ({ title: typed })));
  // Works on the questions that edit passes in, not on those of this render. With A and B stored,
  // adding C and then removing A gives B and C, even if no render came between.
  const change = (next: (fields: FormField[]) => FormField[]) =>
    edit(id, (now) => ({ fields: next(now.fields) }));
  const question = useForm(NEW_FIELD, (typed) => readField(form, typed));
  const add = async () => {
    // The question gets its id only on being added. The rows are keyed by it and removal looks for
    // it, so it must differ from the others.
    const isAdded = await question.submit((field) => change((now) => [...now, { ...field, id: uid() }]));
    // Only an added question empties the fields; a refused one stays to be completed. The type is
    // kept, so several questions of the same type can be entered in a row.
    if (isAdded) question.reset({ type: question.form.type });
    return isAdded;
  };
  /** A question that was typed and not added yet belongs to the form too. */
  const close = async () => {
    // A blank label counts as no question, and the editor closes at once. Otherwise adding must
    // succeed first: "Qual o tamanho?" as a choice without options keeps the editor open.
    if (question.form.label.trim() === '' || (await add())) onClose();
  };

  return (
    <Screen title="Editar formulário" subtitle={title} back bottomPad={40}>
      <Panel title="Formulário">
        <Field
          {...name}
          label="Nome do formulário"
          placeholder="Ex.: Briefing de noiva"
          maxLength={LONGEST_TITLE}
        />
        <Row>
          <Chip
            label={signature ? 'Com assinatura' : 'Sem assinatura'}
            selected={signature}
            onPress={() => edit(id, (now) => ({ signature: !now.signature }))}
          />
        </Row>
      </Panel>
      <Panel title={`Perguntas (${fields.length})`}>
        {fields.length === 0 && <T tone="muted">Nenhuma pergunta ainda.</T>}
        {fields.map((field, place) => (
          <QuestionRow
            key={field.id}
            place={place}
            label={field.required ? `${field.label} *` : field.label}
            kind={kindOf(field)}
            last={place === fields.length - 1}
            onMoveUp={() => change((now) => movedUp(now, place))}
            onRemove={() => {
              // Filters by id, so the right question goes even if its place has changed since this
              // row was drawn.
              change((now) => now.filter((other) => other.id !== field.id));
              show('Pergunta removida.');
            }}
          />
        ))}
      </Panel>
      <NewField state={question} onAdd={() => void add()} />
      <DeleteButton
        label="Excluir formulário"
        onPress={() => {
          remove(form);
          // Calls onClose and not close, which could try to add a typed question to the form that
          // was just removed.
          onClose();
        }}
      />
      <Button label="Pronto" onPress={() => void close()} />
    </Screen>
  );
}

/** Texto; or Escolha: P, M, G */
function kindOf({ type, options = [] }: FormField): string {
  // FIELD_TYPES is searched as pairs of key and name. A type that isn't in it reads as "Texto",
  // and a field without options shows the name alone.
  const kind = FIELD_TYPES.find(([key]) => key === type)?.[1] ?? 'Texto';
  return options.length > 0 ? `${kind}: ${options.join(', ')}` : kind;
}
