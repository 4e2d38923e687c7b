/*
 * Lists the goals, filtered by area, with one form at the top for a new or existing goal. The
 * filter also sets the area handed to that form: "negocio" is kept, any other choice becomes
 * "pessoal". The summary gets the unfiltered items, so it stays while the chosen area has no
 * goals.
 */
import { useState } from 'react';

import { AreaSummary } from '@/components/pessoal/metas/AreaSummary';
import { GoalCard } from '@/components/pessoal/metas/GoalCard';
import { GoalPanel } from '@/components/pessoal/metas/GoalPanel';
import { useTopForm } from '@/components/pessoal/useTopForm';
import { Button, EmptyState, Screen, SkeletonList } from '@/components/ui';
import { goalsOf, type GoalFilter } from '@/lib/pessoal/metas/goalList';
import { goals } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the household and the business save for. */
export default function Metas() {
  const { items, ready } = goals.use();
  const { sp } = useTheme();
  const [area, setArea] = useState<GoalFilter>('todas');
  const { scroller, open, setOpen, edit, close } = useTopForm();
  /** The goal that money is being put into. */
  const [saving, setSaving] = useState<string | null>(null);
  const shown = goalsOf(items, area);
  // Searched in all items, not in shown, so changing the filter does not close a goal being
  // edited.
  const edited = items.find(({ id }) => id === open);
  // An id whose goal no longer exists counts as closed, and the button for a new goal returns.
  const isOpen = open === 'nova' || !!edited;

  // Keeps the empty state from appearing before the goals are read.
  if (!ready) {
    return (
      <Screen title="Metas e reservas" back>
        <SkeletonList />
      </Screen>
    );
  }
  return (
    <Screen title="Metas e reservas" back bottomPad={32} scroller={scroller}>
      {isOpen ? (
        <GoalPanel key={open} goal={edited} area={area === 'negocio' ? area : 'pessoal'} onClose={close} />
      ) : (
        <Button
          icon="add"
          label="Nova meta"
          onPress={() => setOpen('nova')}
          style={{ marginBottom: sp(14) }}
        />
      )}
      {items.length > 0 && <AreaSummary list={items} area={area} onChange={setArea} />}
      {shown.map((goal) => (
        <GoalCard
          key={goal.id}
          goal={goal}
          isSaving={saving === goal.id}
          onEdit={() => edit(goal.id)}
          onSaving={(isSaving) => setSaving(isSaving ? goal.id : null)}
        />
      ))}
      {shown.length === 0 && !isOpen && (
        <EmptyState
          icon="flag-outline"
          title="Nenhuma meta"
          text="Comece pela reserva de emergência: o ideal é 3 a 6 meses dos seus gastos."
        />
      )}
    </Screen>
  );
}
