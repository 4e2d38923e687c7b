import { Chip, Field, Row, T } from '@/components/ui';
import type { ReturnForm } from '@/lib/perfil/returnDays';
import { useTheme } from '@/lib/theme/ThemeProvider';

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
  const { sp } = useTheme();
  return (
    <>
      <T size={14} weight="600">
        {title}
      </T>
      <Row style={{ marginTop: 8, marginBottom: sp(14) }}>
        {offered.map((days) => (
          <Chip
            key={days}
            label={`${days} dias`}
            selected={form.days === days}
            onPress={() => onChange({ days })}
          />
        ))}
        <Chip label="Outro" selected={form.days === null} onPress={() => onChange({ days: null })} />
      </Row>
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
