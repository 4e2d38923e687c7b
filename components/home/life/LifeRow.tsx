/*
 * Turns a piece of news into a list row whose tone picks the colours, and also the icon if the
 * news brings none. Title and text both pass through moneyText before they are shown.
 */
import { useRouter } from 'expo-router';

import { ListItem } from '@/components/ui';
import { useMoneyText } from '@/lib/format/useMoney';
import type { LifeItem } from '@/lib/life/records';

import { TONE_ICON, useToneColors } from './tones';

/**
 * Less than a whole LifeItem, so that news without an id or an icon can be shown too.
 */
type News = Pick<LifeItem, 'tone' | 'title' | 'text' | 'href'> & { icon?: LifeItem['icon'] };

/** One thing to know or to do, and the way there. */
export function LifeRow({ item, last }: { item: News; last?: boolean }) {
  const { push } = useRouter();
  const moneyText = useMoneyText();
  const { fg, bg } = useToneColors()(item.tone);
  return (
    <ListItem
      icon={item.icon ?? TONE_ICON[item.tone]}
      iconColor={fg}
      iconBg={bg}
      title={moneyText(item.title)}
      subtitle={moneyText(item.text)}
      wrap
      last={last}
      onPress={() => push(item.href)}
    />
  );
}
