import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import type { Answers } from '@/lib/clientes/fichas/validateAnswers';
import type { FormField } from '@/lib/data/records';
import { maskDateBR } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Choice } from '../frame/Choice';

type Props = { fields: readonly FormField[]; value: Answers; onChange: (answers: Answers) => void };

/** The questions of a form, each with the way in which it is answered. */
export function FormFields({ fields, value, onChange }: Props) {
  return (
    <View>
      {fields.map((field) => (
        <Question
          key={field.id}
          field={field}
          answer={value[field.id] ?? ''}
          onAnswer={(answer) => onChange({ ...value, [field.id]: answer })}
        />
      ))}
    </View>
  );
}

type QuestionProps = { field: FormField; answer: string; onAnswer: (answer: string) => void };

function Question({ field, answer, onAnswer }: QuestionProps) {
  const label = field.required ? `${field.label} *` : field.label;
  switch (field.type) {
    case 'simnao':
      return <Chosen label={label} options={['Sim', 'Não']} answer={answer} onAnswer={onAnswer} />;
    case 'escolha':
      return <Chosen label={label} options={field.options ?? []} answer={answer} onAnswer={onAnswer} />;
    case 'numero':
      return (
        <Field
          label={label}
          value={answer}
          onChangeText={(typed) => onAnswer(typed.replace(/[^\d.,-]/g, '').slice(0, 15))}
          inputMode="decimal"
        />
      );
    case 'data':
      return (
        <Field
          label={label}
          value={answer}
          onChangeText={(typed) => onAnswer(maskDateBR(typed))}
          inputMode="numeric"
          placeholder="DD/MM/AAAA"
        />
      );
    default:
      return <Field label={label} value={answer} onChangeText={onAnswer} multiline maxLength={500} />;
  }
}

type ChosenProps = Omit<QuestionProps, 'field'> & { label: string; options: readonly string[] };

/** One of a few answers. A second tap takes it back. */
function Chosen({ label, options, answer, onAnswer }: ChosenProps) {
  const { sp } = useTheme();
  return (
    <View role="group" aria-label={label} style={{ gap: 8, marginBottom: sp(14) }}>
      <T size={15} weight="600">
        {label}
      </T>
      <Row>
        {options.map((option) => (
          <Choice
            key={option}
            label={option}
            selected={option === answer}
            onPress={() => onAnswer(option === answer ? '' : option)}
          />
        ))}
      </Row>
    </View>
  );
}
