/*
 * Groups the insight cards into one panel for each enabled area of work, in a fixed order. The
 * cards come from useInsights, the areas from the theme preferences, and the health card depends
 * on the lock of "servicos" alone.
 */
import { LifeRow } from '@/components/home/life/LifeRow';
import { HealthCard } from '@/components/negocio/insights/HealthCard';
import { EmptyState, Panel, Screen, SkeletonList, T } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useInsights } from '@/lib/negocio/insights/useInsights';
import { AREA_LABEL, enabledAreas, type WorkArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Sets the order of the panels, whatever order enabledAreas returns: with "pessoal" and "loja"
 * enabled, "loja" still comes first.
 */
const ORDER: WorkArea[] = ['servicos', 'loja', 'pessoal'];

/** All that the records show, by area of work. */
export default function Insights() {
  // Falsy until computed, which shows the skeleton; an empty array is truthy and leads to the
  // empty state instead.
  const cards = useInsights();
  const { isLocked } = useAreaLock();
  const areas = enabledAreas(useTheme().prefs);
  return (
    <Screen title="Insights" subtitle="Dicas a partir dos seus números" back bottomPad={24}>
      {!cards ? (
        <SkeletonList />
      ) : (
        <>
          {!isLocked('servicos') && <HealthCard />}
          {cards.length === 0 && (
            <EmptyState
              icon="bulb-outline"
              title="Sem insights por enquanto"
              text="Conforme você usa a agenda, a loja e o pessoal, as dicas aparecem aqui."
            />
          )}
          {ORDER.filter((area) => areas.includes(area)).map((area) => {
            const own = cards.filter((card) => card.area === area);
            // An enabled area without cards gets no panel, so no bare title appears.
            if (own.length === 0) return null;
            return (
              <Panel key={area} title={AREA_LABEL[area]}>
                {own.map((card, place) => (
                  <LifeRow key={card.id} item={card} last={place === own.length - 1} />
                ))}
              </Panel>
            );
          })}
          <T size={12} tone="muted">
            Calculado no seu aparelho com os dados dos últimos 30 a 90 dias.
          </T>
        </>
      )}
    </Screen>
  );
}
