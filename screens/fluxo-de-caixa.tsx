/*
 * Switches between the projected cash flow and the month's DRE. The choice is local state and
 * starts at the projection; the selector stays usable while data loads, and a skeleton stands in
 * for either view until then.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { ProjectionView } from '@/components/negocio/fluxo/ProjectionView';
import { StatementView } from '@/components/negocio/fluxo/StatementView';
import { Choices, Screen, SkeletonList } from '@/components/ui';
import { useSumsReady } from '@/lib/negocio/dinheiro/useSums';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The literal types kept by "as const" are what the view state is typed from.
 */
const VIEWS = [
  ['previsao', 'Fluxo projetado'],
  ['dre', 'DRE do mês'],
] as const;

/** How the money will move, and what the business earned. */
export default function FluxoDeCaixa() {
  // Both hooks run while the array is built; joining them with && could skip the second and break
  // the order of hooks.
  const isReady = [useSumsReady(), usePessoal().ready].every(Boolean);
  const { sp } = useTheme();
  const [view, setView] = useState<(typeof VIEWS)[number][0]>('previsao');
  return (
    <Screen title="Fluxo de caixa e DRE" subtitle="Previsão e resultado do negócio" back bottomPad={32}>
      <View style={{ marginBottom: sp(14) }}>
        <Choices options={VIEWS} value={view} onChange={setView} />
      </View>
      {!isReady ? <SkeletonList /> : view === 'dre' ? <StatementView /> : <ProjectionView />}
    </Screen>
  );
}
