/*
 * Draws the title of an area's home, with an optional subtitle and something at the right end. The
 * preferences decide whether the title is plain or a button; the button keeps the open state of
 * the area sheet and lends the sheet a way to close itself. The exported wrapper puts a theme
 * override around it all, from which the parts inside take their sizes.
 */
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { Ico, Press, T } from '@/components/ui';
import { AREA_LABEL, showTudo, type HomeArea } from '@/lib/theme/areas';
import { ThemeOverride, useTheme } from '@/lib/theme/ThemeProvider';
import { tap } from '@/native/haptics';

import { AreaSheet } from './AreaSheet';

type Props = {
  /** The area whose home shows the header. */
  current: HomeArea;
  subtitle?: string;
  /** Stands at the right end. */
  right?: ReactNode;
};

/** The title of an area's home. With several areas in use it opens the list of them. */
export const AreaHeader = (props: Props) => (
  <ThemeOverride tight>
    <Header {...props} />
  </ThemeOverride>
);

/**
 * Separate from AreaHeader because useTheme reads the nearest provider above the component that
 * calls it. Called in AreaHeader itself, it would miss the override placed there.
 */
function Header({ current, subtitle, right }: Props) {
  const { prefs, fs, sp } = useTheme();
  // Large letters leave no room beside the title.
  const beside = fs(10) < 12;
  // If fs(10) gives 11, title and right share a row and the subtitle is cut after two lines. If it
  // gives 12, they stand below each other and the subtitle may run on.
  return (
    <View
      style={[{ gap: 12, marginBottom: sp(16) }, beside && { flexDirection: 'row', alignItems: 'center' }]}
    >
      <View style={beside && { flex: 1 }}>
        {showTudo(prefs) ? <Switcher current={current} /> : <Title area={current} />}
        {subtitle && (
          <T size={14} tone="muted" numberOfLines={beside ? 2 : undefined}>
            {subtitle}
          </T>
        )}
      </View>
      {right}
    </View>
  );
}

/**
 * The sheet stands next to the Press, not inside it, so a press in the list is not also one on the
 * title.
 */
function Switcher({ current }: { current: HomeArea }) {
  const { c, fs } = useTheme();
  const [open, setOpen] = useState(false);
  // Used for width and height and, halved, for the radius, which keeps the mark round at any text
  // size: 30 gives a radius of 15.
  const mark = fs(26);
  return (
    <>
      <Press
        label={`${AREA_LABEL[current]}. Trocar de área`}
        accessibilityHint="Abre a lista das suas áreas"
        onPress={() => {
          tap();
          setOpen(true);
        }}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          alignSelf: 'flex-start',
          gap: 8,
          maxWidth: '100%',
          minHeight: 44,
          borderRadius: 12,
        }}
      >
        <Title area={current} />
        <View
          style={{
            width: mark,
            height: mark,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: mark / 2,
            backgroundColor: c.accentSoft,
          }}
        >
          <Ico name="chevron-down" size={fs(16)} color={c.accentInk} />
        </View>
      </Press>
      <AreaSheet current={current} visible={open} onClose={() => setOpen(false)} />
    </>
  );
}

/**
 * flexShrink lets a long name give way in the row, so that the chevron beside it is not pushed
 * out.
 */
function Title({ area }: { area: HomeArea }) {
  return (
    <T fit heading={1} size={28} weight="800" style={{ flexShrink: 1, letterSpacing: -0.5 }}>
      {AREA_LABEL[area]}
    </T>
  );
}
