/*
 * Draws one insight as a row whose tone picks both icon and colours; a tap opens the card's own
 * href, cast because the router expects its Href type.
 */
import { useRouter, type Href } from 'expo-router';

import { TONE_ICON, useToneColors } from '@/components/home/life/tones';
import { ListItem } from '@/components/ui';
import type { InsightCard } from '@/lib/negocio/insights/records';

/** What the records show, and the way to act on it. */
export function InsightRow({ card, last }: { card: InsightCard; last?: boolean }) {
  const { push } = useRouter();
  const { fg, bg } = useToneColors()(card.tone);
  return (
    <ListItem
      icon={TONE_ICON[card.tone]}
      iconColor={fg}
      iconBg={bg}
      title={card.title}
      subtitle={card.text}
      wrap
      last={last}
      onPress={() => push(card.href as Href)}
    />
  );
}
