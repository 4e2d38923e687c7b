/*
 * Draws a choice of day counts plus 'Outro', which opens a field for another number. The values
 * live in the caller's form, and each change reports only the part that changed.
 */
import { ChoiceField, Field } from '@/components/ui';
import type { ReturnForm } from '@/lib/perfil/returnDays';

type Props = {
  title: string;
  offered: number[];
  /** Label of the field for any other number. */
  otherLabel: string;
  form: ReturnForm;
  onChange: (change: Partial<ReturnForm>) => void;
};

/** After how many days a client usually comes back. */
export function ReturnDays({ title, offered, otherLabel, form, onChange }: Props) {
  // Null is the value of 'Outro': offered [15, 30] gives '15 dias', '30 dias' and 'Outro'.
  return (
    <>
      <ChoiceField
        label={title}
        options={[...offered.map((days) => [days, `${days} dias`] as const), [null, 'Outro']]}
        value={form.days}
        onChange={(days) => onChange({ days })}
      />
      {form.days === null && (
        <Field
          label={otherLabel}
          placeholder="Ex.: 60"
          keyboardType="number-pad"
          value={form.otherDays}
          onChangeText={(otherDays) => onChange({ otherDays })}
        />
      )}
    </>
  );
}
