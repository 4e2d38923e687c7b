import { useRouter, type Href } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { useInsights } from '@/lib/negocio/insights/useInsights';
import type { WorkArea } from '@/lib/theme/areas';

import { TONE_ICON, useToneColors } from '../life/tones';

const SHOWN = 2;

/** What the records of an area show best; nothing while they show nothing. */
export function InsightsCard({ area }: { area: WorkArea }) {
  const { push } = useRouter();
  const colorsOf = useToneColors();
  const shown = (useInsights() ?? []).filter((card) => card.area === area).slice(0, SHOWN);
  if (shown.length === 0) return null;
  return (
    <Panel title="Insights" action="Ver todos" onAction={() => push('/insights')}>
      {shown.map(({ id, tone, title, text, href }, place) => (
        <ListItem
          key={id}
          icon={TONE_ICON[tone]}
          iconColor={colorsOf(tone).fg}
          iconBg={colorsOf(tone).bg}
          title={title}
          subtitle={text}
          wrap
          last={place === shown.length - 1}
          onPress={href ? () => push(href as Href) : undefined}
        />
      ))}
    </Panel>
  );
}
