import type { HomeArea } from '@/lib/theme/areas';

import { lifeFor, lifeForAreas } from './lifeFor';
import type { Life, LifeItem } from './records';

interface ShownToday {
  items: LifeItem[];
  /** How many more the home of all areas shows; none with one area. */
  others: number;
}

/** What a view shows of today. */
export function shownToday(
  { today, areas }: Pick<Life, 'today' | 'areas'>,
  view: HomeArea,
  excludeIds: readonly string[] = [],
): ShownToday {
  const all = lifeForAreas(today, areas);
  const items = lifeFor(all, view).filter(({ id }) => !excludeIds.includes(id));
  return { items, others: areas.length > 1 ? all.length - items.length : 0 };
}
