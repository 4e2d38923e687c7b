import { IconButton, T } from '@/components/ui';

type Props = {
  value: number;
  /** How the number is read aloud. */
  valueLabel?: string;
  lessLabel: string;
  moreLabel: string;
  onStep: (by: 1 | -1) => void;
};

/** A number between its two buttons. */
export function Stepper({ value, valueLabel, lessLabel, moreLabel, onStep }: Props) {
  return (
    <>
      <IconButton icon="remove" label={lessLabel} onPress={() => onStep(-1)} />
      <T weight="700" accessibilityLabel={valueLabel} style={{ minWidth: 28, textAlign: 'center' }}>
        {value}
      </T>
      <IconButton icon="add" label={moreLabel} onPress={() => onStep(1)} />
    </>
  );
}
