/*
 * Shows an area as a dark card with one big figure and smaller lines below, or with a fixed text
 * while the area is locked. The same choice is made twice, for the spoken label and for the
 * picture, and both must leave the figures out when locked. A tap does the same in either state:
 * it stores the area in the preferences and then goes to its home.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Card, Ico, T } from '@/components/ui';
import { CardGlow } from '@/components/ui/art/CardGlow';
import type { AreaSummary } from '@/lib/home/areaSummary';
import { AREA_HINT, AREA_ICON, AREA_LABEL, HOME_HREF, type WorkArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  area: WorkArea;
  /** Its place is kept while it is null. */
  summary: AreaSummary | null;
  /**
   * Changes what is shown and said, not where the tap leads.
   */
  locked: boolean;
};

/** An area with its own figures, and the way there. From then on the app opens in it. */
export function AreaCard({ area, summary, locked }: Props) {
  const { replace } = useRouter();
  const { c, fs, sp, setPrefs } = useTheme();
  // Blank texts stand in for one big figure and two lines, so the card doesn't jump when the
  // summary arrives. A summary with another number of lines would still change its height.
  const { big, lines } = summary ?? { big: ' ', lines: [' ', ' '] };
  const label = AREA_LABEL[area];
  // Sets both preferences: workspace makes the area the active one now, home is where the next
  // start leads. The screen is replaced and not pushed, so "back" doesn't return to this card.
  const open = () => {
    setPrefs({ workspace: area, home: area });
    replace(HOME_HREF[area]);
  };
  return (
    <Card
      accessibilityLabel={
        locked ? `${label}: bloqueado. Abrir área` : `${label}: ${[big, ...lines].join('. ')}. Abrir área`
      }
      onPress={open}
      style={{ overflow: 'hidden', borderRadius: 20, padding: sp(18), backgroundColor: c.isDarkCard }}
    >
      <CardGlow />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <Ico name={AREA_ICON[area]} size={fs(20)} color={c.cardAccent} />
        <T size={14} weight="700" style={{ flex: 1, color: c.cardText }}>
          {`${label} · ${AREA_HINT[area]}`}
        </T>
        <Ico name={locked ? 'lock-closed' : 'chevron-forward'} size={fs(18)} color={c.cardMuted} />
      </View>
      {locked ? (
        <T size={14} style={{ marginTop: 8, color: c.cardMuted }}>
          Área bloqueada neste aparelho. Toque para desbloquear.
        </T>
      ) : (
        <>
          <T size={22} weight="800" style={{ marginVertical: 6, color: c.cardText, letterSpacing: -0.4 }}>
            {big}
          </T>
          {lines.map((line, place) => (
            <T key={place} size={13} style={{ color: c.cardMuted }}>
              {line}
            </T>
          ))}
        </>
      )}
    </Card>
  );
}
