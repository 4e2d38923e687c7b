/*
 * Draws a list of questions and picks the input that suits each type. The answers are plain
 * strings kept by the caller: every change travels up from the input through Question to
 * FormFields, which returns a new set of answers. A refused answer travels the other way, down to
 * the one question it names, which shows the text and scrolls into view.
 */
import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import type { Answers, WrongAnswer } from '@/lib/clientes/fichas/validateAnswers';
import type { FormField } from '@/lib/data/records';
import { maskDateBR } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Choice } from '../frame/Choice';
import { useIntoView } from '../frame/useIntoView';

type Props = {
  fields: readonly FormField[];
  value: Answers;
  /**
   * Receives the whole set with one answer replaced. The old set is copied and not changed, so the
   * caller can store the new one as it is.
   */
  onChange: (answers: Answers) => void;
  /** Comes into view. */
  wrong: Partial<WrongAnswer> | null;
};

/** The questions of a form, each with the way in which it is answered. */
export function FormFields({ fields, value, onChange, wrong }: Props) {
  // A question without an answer yet is given '', which keeps its input controlled from the start.
  // Only the question whose id matches gets wrong; the others get null.
  return (
    <View>
      {fields.map((field) => (
        <Question
          key={field.id}
          field={field}
          answer={value[field.id] ?? ''}
          wrong={wrong?.id === field.id ? wrong : null}
          onAnswer={(answer) => onChange({ ...value, [field.id]: answer })}
        />
      ))}
    </View>
  );
}

type AnswerProps = { answer: string; error?: string; onAnswer: (answer: string) => void };
/**
 * Question takes the refusal itself instead of its text, because it needs the object to know when
 * to scroll.
 */
type QuestionProps = Omit<AnswerProps, 'error'> & { field: FormField; wrong: Props['wrong'] };

function Question({ wrong, ...question }: QuestionProps) {
  // The object is passed along as well as the position, so a second refusal of the same question
  // can scroll to it again although its id and text are unchanged. With null there is nothing to
  // bring into view.
  const view = useIntoView(wrong && 'nearest', wrong);
  return (
    <View ref={view}>
      <AnswerInput {...question} error={wrong?.text} />
    </View>
  );
}

function AnswerInput({ field, answer, error, onAnswer }: AnswerProps & { field: FormField }) {
  // The asterisk is part of the label text, so the group label of the choices carries it too.
  const label = field.required ? `${field.label} *` : field.label;
  const shown = { label, error };
  switch (field.type) {
    case 'simnao':
      return <Chosen {...shown} options={['Sim', 'Não']} answer={answer} onAnswer={onAnswer} />;
    case 'escolha':
      return <Chosen {...shown} options={field.options ?? []} answer={answer} onAnswer={onAnswer} />;
    // Keeps digits, dots, commas and minus signs, then cuts to 15, so removed characters do not
    // use up the length: "72,5 kg" becomes "72,5". It filters characters only and does not make
    // sure that the result is a number.
    case 'numero':
      return (
        <Field
          {...shown}
          value={answer}
          onChangeText={(typed) => onAnswer(typed.replace(/[^\d.,-]/g, '').slice(0, 15))}
          inputMode="decimal"
        />
      );
    // The mask runs on each change, so the stored answer is the masked text and not what was
    // typed.
    case 'data':
      return (
        <Field
          {...shown}
          value={answer}
          onChangeText={(typed) => onAnswer(maskDateBR(typed))}
          inputMode="numeric"
          placeholder="DD/MM/AAAA"
        />
      );
    // Types without a case of their own, such as 'texto', become free text of up to 500
    // characters.
    default:
      return <Field {...shown} value={answer} onChangeText={onAnswer} multiline maxLength={500} />;
  }
}

type ChosenProps = AnswerProps & { label: string; options: readonly string[] };

/** One of a few answers. A second tap takes it back. */
function Chosen({ label, options, answer, error, onAnswer }: ChosenProps) {
  const { sp } = useTheme();
  // Taking an answer back sends '', the same value as a question never answered. Options are
  // compared by their text and also used as keys, so they must differ within a question.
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
      {error && (
        <T size={13} tone="danger" accessibilityLiveRegion="assertive">
          {error}
        </T>
      )}
    </View>
  );
}
