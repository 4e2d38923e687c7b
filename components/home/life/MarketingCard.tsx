import { useRouter } from 'expo-router';

import { Panel } from '@/components/ui';
import { counted } from '@/lib/format/words';
import type { Life } from '@/lib/life/records';

import { IdeaBlock } from './IdeaBlock';

/** The first idea of the week for a post; nothing for who has no business. */
export function MarketingCard({ life }: { life: Life }) {
  const { push } = useRouter();
  const [first] = life.ideas;
  if (!life.business || !first) return null;
  const { length } = life.ideas;
  return (
    <Panel
      title="Marketing da semana"
      action={`Ver ${counted(length, 'ideia')}`}
      onAction={() => push('/marketing')}
    >
      <IdeaBlock idea={first} last />
    </Panel>
  );
}
