import { ListItem, type IconName } from '@/components/ui';
import type { ThemeColors } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  /** What is chosen here; screen readers say it before the title: "Tema Claro". */
  kind: string;
  title: string;
  subtitle?: string;
  icon: IconName;
  /** Colours of the icon; those of the theme where none are given. */
  tint?: Pick<ThemeColors, 'accentInk' | 'accentSoft'>;
  selected: boolean;
  /** Seen at the right of the chosen row. */
  mark?: string;
  /** The word for "chosen", in the gender of `kind`. */
  spokenMark?: string;
  last?: boolean;
  onPress: () => void;
};

/** One row of a list in which one row is chosen. */
export function ChoiceRow({ kind, icon, tint, selected, mark, spokenMark = 'selecionado', ...row }: Props) {
  const { c } = useTheme();
  return (
    <ListItem
      {...row}
      wrap
      chevron={false}
      icon={selected ? 'checkmark-circle' : icon}
      iconColor={tint?.accentInk ?? (selected ? c.accentInk : c.muted)}
      iconBg={tint?.accentSoft ?? (selected ? c.accentSoft : c.surface2)}
      right={selected ? mark : undefined}
      rightTone="accent"
      accessibilityLabel={`${kind} ${row.title}${selected ? `, ${spokenMark}` : ''}`}
    />
  );
}
