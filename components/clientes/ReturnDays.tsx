/*
 * Lets one of the usual numbers of days be picked, or another be typed. It keeps no state: each
 * change is partial, and the owner has to merge it into the form.
 */
import { Chip, Field, Row, T } from '@/components/ui';
import { RETURN_DAYS, type ClientForm } from '@/lib/clientes/clientForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  /**
   * `days` is null when "Outro" is chosen, and only then is the text field there. Picking a usual
   * number sends `days` alone, so a number typed before stays in `otherDays`.
   */
  form: Pick<ClientForm, 'days' | 'otherDays'>;
  onChange: (change: Partial<ClientForm>) => void;
};

/** After how many days the client usually comes back. */
export function ReturnDays({ form: { days, otherDays }, onChange }: Props) {
  const { sp } = useTheme();
  return (
    <>
      <T size={14} weight="600">
        Volta a cada
      </T>
      <Row style={{ marginTop: 8, marginBottom: sp(14) }}>
        {RETURN_DAYS.map((usual) => (
          <Chip
            key={usual}
            label={`${usual} dias`}
            selected={days === usual}
            onPress={() => onChange({ days: usual })}
          />
        ))}
        <Chip label="Outro" selected={days === null} onPress={() => onChange({ days: null })} />
      </Row>
      {days === null && (
        <Field
          label="Dias (personalizado)"
          placeholder="Ex.: 60"
          keyboardType="number-pad"
          value={otherDays}
          onChangeText={(typed) => onChange({ otherDays: typed })}
        />
      )}
    </>
  );
}
