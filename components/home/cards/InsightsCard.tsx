/*
 * Picks the first insights that belong to one work area and lists them as LifeRows, with a way to
 * the full list.
 */
import { useRouter } from 'expo-router';

import { Panel } from '@/components/ui';
import { useInsights } from '@/lib/negocio/insights/useInsights';
import type { WorkArea } from '@/lib/theme/areas';

import { LifeRow } from '../life/LifeRow';

const SHOWN = 2;

/** What the records of an area show best; nothing while they show nothing. */
export function InsightsCard({ area }: { area: WorkArea }) {
  const { push } = useRouter();
  // A missing result counts as an empty list, which hides the card. The area is filtered before
  // the cut, so cards of other areas do not use up the two places.
  const shown = (useInsights() ?? []).filter((card) => card.area === area).slice(0, SHOWN);
  if (shown.length === 0) return null;
  return (
    <Panel title="Insights" action="Ver todos" onAction={() => push('/insights')}>
      {shown.map((card, place) => (
        <LifeRow key={card.id} item={card} last={place === shown.length - 1} />
      ))}
    </Panel>
  );
}
