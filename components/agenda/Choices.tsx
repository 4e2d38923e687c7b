/*
 * Draws a row of chips and reports the value of the one pressed, leaving it to the parent to store
 * it.
 */
import { Chip, Row } from '@/components/ui';

type Props<Value> = {
  /**
   * Values must differ from one another, since each also serves as the React key of its chip.
   */
  options: readonly (readonly [value: Value, label: string, color?: string])[];
  value: Value;
  onChange: (value: Value) => void;
};

/** One of a few values, each on a chip. */
export function Choices<Value extends string | number | null>({ options, value, onChange }: Props<Value>) {
  return (
    <Row>
      {options.map(([option, label, color]) => (
        <Chip
          key={option}
          label={label}
          color={color}
          selected={option === value}
          onPress={() => onChange(option)}
        />
      ))}
    </Row>
  );
}
