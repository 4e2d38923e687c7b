import { Button, ChoiceField, Chip, Field, Panel, Row } from '@/components/ui';
import { FIELD_TYPES, LONGEST_LABEL } from '@/lib/clientes/fichas/customForms';
import { NEW_FIELD, readField } from '@/lib/clientes/fichas/fieldForm';
import type { FormField } from '@/lib/data/records';
import { useForm } from '@/lib/form/useForm';
import type { CustomForm } from '@/lib/perfil/areaSettings';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { form: CustomForm; onAdd: (field: Omit<FormField, 'id'>) => void };

export function NewField({ form: customForm, onAdd }: Props) {
  const { sp } = useTheme();
  const { form, type, field, submit, reset } = useForm(NEW_FIELD, (typed) => readField(customForm, typed));
  const add = async () => {
    if (await submit(onAdd)) reset({ type: form.type });
  };
  return (
    <Panel title="Nova pergunta">
      <Field
        {...field('label')}
        label="Pergunta"
        placeholder="Ex.: Qual o tamanho?"
        maxLength={LONGEST_LABEL}
      />
      <ChoiceField
        label="Resposta"
        options={FIELD_TYPES}
        value={form.type}
        onChange={(chosen) => type({ type: chosen })}
      />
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
      <Button icon="add" label="Adicionar pergunta" onPress={() => void add()} />
    </Panel>
  );
}
