import type { HomeArea } from '@/lib/theme/areas';

import { lifeFor, lifeForAreas } from './lifeFor';
import type { Life, LifeItem } from './records';

interface ShownToday {
  items: LifeItem[];
  /** How many more the home of all areas shows; none with one area. */
  others: number;
  /** True while the area has nothing to say at all, neither here nor in the card that tells what is left out. */
  isQuiet: boolean;
}

/** What a view shows of today. */
export function shownToday(
  { today, areas }: Pick<Life, 'today' | 'areas'>,
  view: HomeArea,
  excludeIds: readonly string[] = [],
): ShownToday {
  // A search also leads into an area that isn't in use.
  const all = lifeForAreas(today, view === 'tudo' ? areas : [...areas, view]);
  const own = lifeFor(all, view);
  const items = own.filter(({ id }) => !excludeIds.includes(id));
  return { items, others: areas.length > 1 ? all.length - items.length : 0, isQuiet: own.length === 0 };
}
