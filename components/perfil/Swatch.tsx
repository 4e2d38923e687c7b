/*
 * Draws a round button filled with the colour it stands for; the caller owns the selection.
 */
import { Ico, Press } from '@/components/ui';
import { onColor } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { color: string; selected: boolean; onPress: () => void };

/** A colour to choose. */
export function Swatch({ color, selected, onPress }: Props) {
  const { c } = useTheme();
  // The label names the colour and its selection, because the thicker border and the tick can only
  // be seen. onColor picks the tick's colour from the swatch's own.
  return (
    <Press
      label={`Cor ${color}${selected ? ', selecionada' : ''}`}
      onPress={onPress}
      style={{
        width: 44,
        height: 44,
        borderRadius: 22,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: color,
        borderWidth: selected ? 3 : 1,
        borderColor: selected ? c.text : c.border,
      }}
    >
      {selected && <Ico name="checkmark" size={20} color={onColor(color)} />}
    </Press>
  );
}
