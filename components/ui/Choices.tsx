import { Chip } from './Chip';
import { Row } from './Row';

export type ChoicesProps<Value> = {
  options: readonly (readonly [value: Value, label: string, color?: string])[];
  value: Value;
  onChange: (value: Value) => void;
};

/** One of a few values, each on a chip. */
export function Choices<Value extends string | number | boolean | null>(props: ChoicesProps<Value>) {
  const { options, value, onChange } = props;
  return (
    // Within another row it would run out of the screen.
    <Row style={{ maxWidth: '100%' }}>
      {options.map(([option, label, color]) => (
        <Chip
          key={String(option)}
          label={label}
          color={color}
          selected={option === value}
          onPress={() => onChange(option)}
        />
      ))}
    </Row>
  );
}
