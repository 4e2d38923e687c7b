/*
 * Draws a row of chips from plain labels. A label is at once the text, the React key and the value
 * given to isSelected and onPick, so the labels must differ.
 */
import { Chip, Row } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props<Label extends string> = {
  labels: readonly Label[];
  isSelected: (label: Label) => boolean;
  onPick: (label: Label) => void;
};

/** Chips over as many lines as they need. */
export function Chips<Label extends string>({ labels, isSelected, onPick }: Props<Label>) {
  const { sp } = useTheme();
  return (
    <Row style={{ marginBottom: sp(18) }}>
      {labels.map((label) => (
        <Chip key={label} label={label} selected={isSelected(label)} onPress={() => onPick(label)} />
      ))}
    </Row>
  );
}
