/*
 * Draws the inputs for one new question of a custom form, while the caller owns their state and
 * decides in `onAdd` what becomes of them. The options input appears for the type "escolha" alone,
 * where the answers to pick from are typed with commas between them.
 */
import { Button, ChoiceField, Chip, Field, Panel, Row } from '@/components/ui';
import { FIELD_TYPES, LONGEST_LABEL } from '@/lib/clientes/fichas/customForms';
import type { FieldForm } from '@/lib/clientes/fichas/fieldForm';
import type { FormState } from '@/lib/form/useForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The result type is `unknown` because nothing is submitted here; the typed values are just read
 * and changed.
 */
type Props = { state: FormState<FieldForm, unknown>; onAdd: () => void };

export function NewField({ state: { form, choice, type, field }, onAdd }: Props) {
  const { sp } = useTheme();
  return (
    <Panel title="Nova pergunta">
      <Field
        {...field('label')}
        label="Pergunta"
        placeholder="Ex.: Qual o tamanho?"
        maxLength={LONGEST_LABEL}
      />
      <ChoiceField {...choice('type')} label="Resposta" options={FIELD_TYPES} />
      {form.type === 'escolha' && (
        <Field {...field('options')} label="Opções (separe por vírgula)" placeholder="P, M, G" />
      )}
      <Row style={{ marginBottom: sp(14) }}>
        <Chip
          label="Obrigatória"
          selected={form.required}
          onPress={() => type({ required: !form.required })}
        />
      </Row>
      <Button icon="add" label="Adicionar pergunta" onPress={onAdd} />
    </Panel>
  );
}
