/*
 * Shows how far each service has come towards its monthly goal, with a link to the page where
 * goals are set. The progress is worked out by the caller; GoalsByService goes through the list
 * and Goal draws one entry. With no goals the link's label changes and a hint takes the place of
 * the rows.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Panel, ProgressBar, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import type { ServiceGoalStatus } from '@/lib/negocio/meta/serviceGoals';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function GoalsByService({ goals }: { goals: ServiceGoalStatus[] }) {
  const { push } = useRouter();
  return (
    <Panel
      title="Metas por serviço"
      action={goals.length > 0 ? 'Editar' : 'Definir'}
      onAction={() => push('/ajustes/meta')}
    >
      {goals.map((status) => (
        <Goal key={status.service.id} {...status} />
      ))}
      {goals.length === 0 && (
        <T size={14} tone="muted">
          Defina quantos atendimentos (ou quanto em R$) você quer de cada serviço por mês.
        </T>
      )}
    </Panel>
  );
}

/**
 * The percentage is printed as it comes and may pass 100, but the bar stops at full: 130 reads
 * 130% with a bar of 1. The outer view is one accessible group, so its label gives name and
 * percentage together.
 */
function Goal({ service, goal, count, revenue, pct }: ServiceGoalStatus) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const isReached = pct >= 100;
  // A goal may have a count, a revenue or both. A side that is missing or 0 gives a falsy entry,
  // which the filter drops before joining, so no stray separator is left.
  const reached = [
    goal.count && `${count} de ${counted(goal.count, 'atendimento')}`,
    goal.revenue && `${money(revenue)} de ${money(goal.revenue)}`,
  ];
  return (
    <View
      accessible
      role="group"
      aria-label={`${service.name}: ${pct}% da meta`}
      style={{ gap: 4, paddingVertical: sp(8) }}
    >
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <T size={15} weight="600" style={{ flex: 1 }}>
          {service.name}
        </T>
        <T size={15} weight="700" tone={isReached ? 'green' : 'default'}>{`${pct}%`}</T>
      </View>
      <T size={13} tone="muted">
        {reached.filter(Boolean).join(' · ')}
      </T>
      <ProgressBar value={Math.min(1, pct / 100)} color={isReached ? c.green : c.accentInk} />
    </View>
  );
}
