import { Field } from '@/components/ui/Field';

type Props = {
  label: string;
  value: string;
  onChangeText: (code: string) => void;
  placeholder?: string;
  autoFocus?: boolean;
  onSubmitEditing?: () => void;
};

/** For a code that came by e-mail; the phone offers to fill it in. */
export function CodeField({ onChangeText, ...field }: Props) {
  return (
    <Field
      {...field}
      onChangeText={(text) => onChangeText(text.replace(/\s/g, ''))}
      keyboardType="number-pad"
      autoComplete="one-time-code"
      textContentType="oneTimeCode"
      maxLength={8}
    />
  );
}
