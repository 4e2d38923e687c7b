/*
 * Draws a first action as a large bordered card with its title, estimated minutes and explanation.
 * The whole card is the press target and has one label for screen readers.
 */
import { Card, Fill, Ico, IconCircle, Row, T } from '@/components/ui';
import { longestWord } from '@/components/ui/textWidth';
import type { FirstAction } from '@/lib/perfil/onboarding/firstActions';
import { MOST_LETTERS, useTheme } from '@/lib/theme/ThemeProvider';

type Props = { action: FirstAction; onPress: () => void };

export function FirstActionCard({ action, onPress }: Props) {
  // Once letters exceeds MOST_LETTERS the icon circle is dropped, which leaves the title more
  // room. The least width given to Fill grows with the title's longest word, multiplied by 18, the
  // title's font size.
  const { c, fs, letters, sp } = useTheme();
  const { title, sub, minutes, icon } = action;
  const time = `cerca de ${minutes} min`;
  return (
    <Card
      accessibilityLabel={`${title}, ${time}. ${sub}`}
      onPress={onPress}
      style={{ borderWidth: 2, borderColor: c.accentInk, marginBottom: sp(16), gap: sp(12) }}
    >
      <Row gap={12}>
        {letters <= MOST_LETTERS && (
          <IconCircle icon={icon} size={44} color={c.accentInk} bg={c.accentSoft} />
        )}
        <Fill least={18 * longestWord(title)}>
          <T size={18} weight="800">
            {title}
          </T>
          <T size={13} weight="600" tone="accent">
            {time}
          </T>
        </Fill>
        <Ico name="arrow-forward" size={fs(24)} color={c.accentInk} />
      </Row>
      <T size={14} tone="muted">
        {sub}
      </T>
    </Card>
  );
}
