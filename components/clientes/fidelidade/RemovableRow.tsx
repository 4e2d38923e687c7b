/*
 * Draws one entry of a list as a title over a muted subtitle, with a small delete button at the
 * end. It keeps no state: onRemove goes to the button as it is, and noun only completes the spoken
 * label.
 */
import { DeleteButton, Ends, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  title: string;
  subtitle: string;
  /** What goes, for a screen reader: "cupom VOLTA10". */
  noun: string;
  onRemove: () => void;
};

export function RemovableRow({ title, subtitle, noun, onRemove }: Props) {
  const { c, sp } = useTheme();
  return (
    <Ends
      end={<DeleteButton small label="Remover" accessibilityLabel={`Remover ${noun}`} onPress={onRemove} />}
      style={{
        alignItems: 'center',
        paddingVertical: sp(10),
        borderBottomWidth: 1,
        borderBottomColor: c.border,
      }}
    >
      <T size={15} weight="600">
        {title}
      </T>
      <T size={13} tone="muted">
        {subtitle}
      </T>
    </Ends>
  );
}
