/*
 * Lists a lock panel for each area in use and connects them all to one `useLockChange`, whose
 * state also drives the single `PinSheet`.
 */
import { LOCK_AREAS } from '@/lib/conta/bloqueio/areaLock';
import { enabledAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { AreaLockPanel } from './AreaLockPanel';
import { PinSheet } from './PinSheet';
import { useLockChange } from './useLockChange';

/** The locks of the areas in use. */
export function AreaLocks() {
  const { prefs } = useTheme();
  const change = useLockChange();
  // Filtering `LOCK_AREAS` by this list keeps the panels in the order of `LOCK_AREAS`, whatever
  // order the preferences give.
  const areas = enabledAreas(prefs);
  return (
    <>
      {LOCK_AREAS.filter((area) => areas.includes(area)).map((area) => (
        <AreaLockPanel key={area} area={area} onChoose={(next) => void change.choose(area, next)} />
      ))}
      <PinSheet {...change} />
    </>
  );
}
