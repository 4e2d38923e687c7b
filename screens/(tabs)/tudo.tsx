/*
 * Puts one card on the screen for each visible area, then two life cards below. The life data is
 * read once and serves both the area summaries and those two cards. Pulling down calls refresh for
 * the whole screen.
 */
import { AreaHeader } from '@/components/home/AreaHeader';
import { LifeHealthCard } from '@/components/home/life/LifeHealthCard';
import { LifeTodayCard } from '@/components/home/life/LifeTodayCard';
import { AreaCard } from '@/components/home/tudo/AreaCard';
import { Screen } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useAreaSummaries } from '@/lib/home/useAreaSummaries';
import { useLife } from '@/lib/life/useLife';
import { visibleAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** All areas in use, each with its own figures: nothing is added up. */
export default function Tudo() {
  const { refresh } = useOperations();
  // Each area card gets just its own lock, but a single locked area among the visible ones hides
  // both life cards. With three areas visible and one locked, three area cards still show, one of
  // them marked locked.
  const { isLocked } = useAreaLock();
  const life = useLife();
  const summaries = useAreaSummaries(life);
  const areas = visibleAreas(useTheme().prefs);
  return (
    <Screen onRefresh={refresh} bottomPad={32}>
      <AreaHeader
        current="tudo"
        subtitle="Cada área com os próprios números. Nada é somado entre casa e negócio."
      />
      {areas.map((area) => (
        <AreaCard key={area} area={area} summary={summaries[area]} locked={isLocked(area)} />
      ))}
      {life && !areas.some(isLocked) && (
        <>
          <LifeTodayCard life={life} />
          <LifeHealthCard life={life} />
        </>
      )}
    </Screen>
  );
}
