/*
 * Shows a number in a field between a button for less and one for more. The parent owns the
 * number: the buttons report only a direction, and typed text is passed on only when it reads as a
 * number above the limit. Meanwhile the field shows the text as typed, and on blur it goes back to
 * the parent's number.
 */
import { IconButton, Input, Row } from '@/components/ui';
import { focusRing } from '@/components/ui/focusRing';
import { useLiveField } from '@/lib/form/useLiveField';
import { numStr, toNum } from '@/lib/format/numbers';
import { readQty } from '@/lib/format/quantity';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  value: number;
  /** What is counted: see `readQty`. */
  unit?: string;
  /** What may be typed begins above this. */
  above?: number;
  /** How the number is read aloud. */
  valueLabel: string;
  lessLabel: string;
  moreLabel: string;
  /**
   * Brings the direction and not the new number, so the parent has to keep the limits for the
   * buttons; `above` holds for typing alone.
   */
  onStep: (by: 1 | -1) => void;
  onType: (value: number) => void;
};

/** A number to type, between its two buttons. */
export function Stepper({ lessLabel, moreLabel, onStep, ...number }: Props) {
  return (
    <Row>
      <IconButton icon="remove" label={lessLabel} onPress={() => onStep(-1)} />
      <NumberInput {...number} />
      <IconButton icon="add" label={moreLabel} onPress={() => onStep(1)} />
    </Row>
  );
}

type NumberProps = Omit<Props, 'lessLabel' | 'moreLabel' | 'onStep'>;

function NumberInput({ value, unit = 'un', above = 0, valueLabel, onType }: NumberProps) {
  const { c, fs } = useTheme();
  const kept = numStr(value);
  const input = useLiveField(
    kept,
    (typed) => {
      const number = readQty(typed, unit);
      // Null keeps an entry from the parent: with `above` at 0, a typed '0' leaves the value
      // alone. Any other number is brought into the format of `kept`, so that '2.000' becomes
      // '2000'.
      return number > above ? numStr(number) : null;
    },
    (text) => onType(toNum(text)),
  );
  // The width follows the text and never falls below that of two characters: '5' gets fs(38),
  // '3,125' gets fs(65).
  return (
    <Input
      {...input}
      // What says nothing gives way to the number that counts.
      onBlur={() => input.onChangeText(kept)}
      accessibilityLabel={valueLabel}
      allowFontScaling={false}
      keyboardType="decimal-pad"
      selectTextOnFocus
      maxLength={9}
      style={[
        focusRing(c.accentInk, 0),
        {
          width: fs(20 + 9 * Math.max(2, input.value.length)),
          height: 48,
          padding: 0,
          borderRadius: 12,
          borderWidth: 1,
          borderColor: c.border,
          textAlign: 'center',
          fontSize: fs(16),
          fontWeight: '700',
          color: c.text,
        },
      ]}
    />
  );
}
