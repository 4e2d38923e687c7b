/*
 * Shows one hint out of `TIPS` as a closed line that a tap opens. Whether it is open is local
 * state and starts closed at each mount; that it was put away goes through `setPrefs` into the
 * preferences of the theme. Once `tipsSeen` holds the id, the next render draws nothing.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ico } from './Ico';
import { Press } from './Press';
import { T } from './T';
import { TIPS, tipsAfterDismiss, type TipId } from './tips';

type Props = { id: TipId };

/** A word on what a screen is for, in one line that opens, until the person has put it away. */
export function ScreenTip({ id }: Props) {
  const { c, fs, sp, prefs, setPrefs } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const { title, text } = TIPS[id];
  // Stands after both hooks, because React needs the same hooks in each render. While `tipsSeen`
  // is undefined, no tip counts as seen.
  if (prefs.tipsSeen?.includes(id)) return null;

  // Takes one id or many: "Entendi" passes just this tip, the other button each key of `TIPS`,
  // which puts away the tips of other screens too.
  const dismiss = (...ids: string[]) => setPrefs({ tipsSeen: tipsAfterDismiss(prefs.tipsSeen, ...ids) });
  return (
    <View
      accessibilityRole="summary"
      aria-label={`Dica: ${title}`}
      style={{
        marginBottom: sp(14),
        paddingHorizontal: sp(14),
        borderRadius: 16,
        backgroundColor: c.accentSoft,
      }}
    >
      <Press
        label={`Dica: ${title}`}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 10,
          minHeight: 44,
          paddingVertical: 6,
          outlineOffset: -2,
        }}
      >
        <Ico name="bulb-outline" size={fs(20)} color={c.accentInk} />
        <T size={14} weight="800" style={{ flex: 1 }}>
          {`Dica: ${title}`}
        </T>
        <Ico name={isOpen ? 'chevron-up' : 'chevron-down'} size={fs(18)} color={c.muted} />
      </Press>
      {isOpen && (
        <>
          <T size={13}>{text}</T>
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: 18, marginTop: 2 }}>
            <TextButton label="Entendi" spoken="Entendi, fechar dica" strong onPress={() => dismiss(id)} />
            <TextButton label="Não mostrar mais dicas" onPress={() => dismiss(...Object.keys(TIPS))} />
          </View>
        </>
      )}
    </View>
  );
}

type TextButtonProps = { label: string; spoken?: string; strong?: boolean; onPress: () => void };

/**
 * Without `spoken` the visible label is read out. "Entendi" alone doesn't tell what it closes, so
 * it passes a longer one.
 */
function TextButton({ label, spoken = label, strong, onPress }: TextButtonProps) {
  return (
    <Press
      label={spoken}
      onPress={onPress}
      hitSlop={8}
      style={{ minWidth: 44, minHeight: 44, justifyContent: 'center', outlineOffset: 0 }}
    >
      <T size={13} tone={strong ? 'accent' : 'muted'} weight={strong ? '700' : '400'}>
        {label}
      </T>
    </Press>
  );
}
