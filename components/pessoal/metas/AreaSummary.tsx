/*
 * Draws the filter of the goals and, below it, one figure card for each area. The chosen area
 * belongs to the parent: a choice goes up through `onChange` and comes back as `area`. The numbers
 * are worked out from `list` on each render, by `goalsOf` for the filter and `areaPlan` for the
 * cards.
 */
import { Choices, Row, Stat } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import { areaPlan, GOAL_AREAS, goalsOf, type GoalFilter } from '@/lib/pessoal/metas/goalList';
import type { FinGoal } from '@/lib/pessoal/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { list: FinGoal[]; area: GoalFilter; onChange: (area: GoalFilter) => void };

/** The goals of the household and of the business: how many, and what they still need. */
export function AreaSummary({ list, area, onChange }: Props) {
  const today = useToday();
  const money = useMoney();
  const { sp } = useTheme();
  // "todas" exists only as a filter. The cards below go over `GOAL_AREAS` alone, so there is none
  // for the total.
  const filters: [GoalFilter, string][] = [['todas', 'Todas'], ...GOAL_AREAS];
  return (
    <>
      <Row style={{ marginBottom: sp(14) }}>
        <Choices
          options={filters.map(([key, label]) => [key, `${label} (${goalsOf(list, key).length})`])}
          value={area}
          onChange={onChange}
        />
      </Row>
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        {GOAL_AREAS.map(([scope, label]) => {
          // Gets the whole list and its own scope, not the chosen filter, so the cards keep their
          // figures whichever area is selected. With nothing to put aside each month the note is
          // left out.
          const { open, left, perMonth } = areaPlan(list, scope, today);
          return (
            <Stat
              key={scope}
              label={`${label} · ${counted(open, 'meta')} em andamento`}
              value={`Faltam ${money(left)}`}
              note={perMonth > 0 ? `Guardar ${money(perMonth)}/mês` : undefined}
            />
          );
        })}
      </Row>
    </>
  );
}
