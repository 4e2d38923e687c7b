import { useRouter, type Href } from 'expo-router';

import { ListItem } from '@/components/ui';
import type { LifeItem } from '@/lib/life/records';

import { useToneColors } from './tones';

/** One thing to know or to do today, and the way there. */
export function LifeRow({ item, last }: { item: LifeItem; last?: boolean }) {
  const { push } = useRouter();
  const { fg, bg } = useToneColors()(item.tone);
  return (
    <ListItem
      icon={item.icon}
      iconColor={fg}
      iconBg={bg}
      title={item.title}
      subtitle={item.text}
      wrap
      last={last}
      onPress={() => push(item.href as Href)}
    />
  );
}
