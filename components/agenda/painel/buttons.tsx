/*
 * The buttons and the status label of the panel. SmallBtn and BigBtn are the same filled button in
 * two sizes and differ only in what they hand to Filled. HeadBtn is the outlined one of the top
 * row, and Pill only shows a status. Their measures go through the theme, so they grow with the
 * scale that is set for the panel.
 */
import { View } from 'react-native';

import { Ico, Press, T, type IconName } from '@/components/ui';
import { PANEL_LABEL, statusStyle, type PanelStatus } from '@/lib/agenda/atendimento/status';
import { onColor } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

type BtnProps = { label: string; color: string; onPress: () => void };

/**
 * For a card that is one of several; 44 is its least height before scaling.
 */
export const SmallBtn = (props: BtnProps) => <Filled {...props} size={15} height={44} />;

/** As wide as its surroundings: pressed in passing, from the other side of the counter. */
export const BigBtn = (props: BtnProps) => <Filled {...props} size={22} height={64} />;

/**
 * The text colour is worked out from the fill by onColor, so a caller picks the fill alone. The
 * height is a minimum: a label that wraps makes the button taller instead of being cut off.
 */
function Filled({ label, color, onPress, size, height }: BtnProps & { size: number; height: number }) {
  const { sp } = useTheme();
  return (
    <Press
      label={label}
      onPress={onPress}
      pressedStyle={{ opacity: 0.85 }}
      style={{
        minHeight: sp(height),
        justifyContent: 'center',
        alignItems: 'center',
        marginTop: sp(6),
        paddingHorizontal: sp(18),
        borderRadius: sp(14),
        backgroundColor: color,
      }}
    >
      <T size={size} weight="800" style={{ color: onColor(color) }}>
        {label}
      </T>
    </Press>
  );
}

type HeadBtnProps = {
  icon: IconName;
  label: string;
  onPress: () => void;
  active?: boolean;
  /** Shows the icon alone. */
  compact: boolean;
};

/**
 * Keeps at least 44 by 44 however small the scale: if sp(44) gives 35 it stays 44, if it gives 66
 * it grows to 66. The label goes to Press even when compact hides the text, so the button still
 * has a name.
 */
export function HeadBtn({ icon, label, onPress, active, compact }: HeadBtnProps) {
  const { c, fs, sp } = useTheme();
  return (
    <Press
      label={label}
      onPress={onPress}
      style={{
        minHeight: Math.max(44, sp(44)),
        minWidth: Math.max(44, sp(44)),
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: sp(8),
        paddingHorizontal: compact ? 0 : sp(14),
        borderRadius: sp(14),
        borderWidth: 1,
        borderColor: active ? c.accentInk : c.border,
        backgroundColor: active ? c.accentSoft : undefined,
      }}
    >
      <Ico name={icon} size={fs(20)} color={active ? c.accentInk : c.text} />
      {!compact && (
        <T size={14} weight="700">
          {label}
        </T>
      )}
    </Press>
  );
}

export function Pill({ status }: { status: PanelStatus }) {
  const { c, isDark, sp } = useTheme();
  // Both colours come from one entry, so the text fits its background in light and dark themes.
  const { fg, bg } = statusStyle(c, isDark)[status];
  return (
    <View
      style={{ borderRadius: 999, paddingHorizontal: sp(12), paddingVertical: sp(4), backgroundColor: bg }}
    >
      <T size={14} weight="800" style={{ color: fg }}>
        {PANEL_LABEL[status]}
      </T>
    </View>
  );
}
