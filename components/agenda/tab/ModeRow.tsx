/*
 * Switches the agenda between day, list and week, and shows or hides cancelled visits. Both
 * choices live in view, which this row reads and changes through setMode and toggleCancelled.
 */
import { View } from 'react-native';

import { Chip, IconButton, Row } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { AgendaView, Mode } from './useAgendaView';

const MODES: [Mode, string][] = [
  ['dia', 'Dia'],
  ['lista', 'Lista'],
  ['semana', 'Semana'],
];

/**
 * The eye shows the present state while its label names what a press will do: with cancelled
 * visits on show, the open eye is labelled "Ocultar cancelados".
 */
export function ModeRow({ view }: { view: AgendaView }) {
  const { c, sp } = useTheme();
  return (
    <Row gap={6} style={{ marginBottom: sp(8) }}>
      {MODES.map(([mode, label]) => (
        <Chip key={mode} label={label} selected={mode === view.mode} onPress={() => view.setMode(mode)} />
      ))}
      <View style={{ marginLeft: 'auto' }}>
        <IconButton
          icon={view.showCancelled ? 'eye-outline' : 'eye-off-outline'}
          label={view.showCancelled ? 'Ocultar cancelados' : 'Mostrar cancelados'}
          tone={view.showCancelled ? c.accentInk : undefined}
          onPress={view.toggleCancelled}
        />
      </View>
    </Row>
  );
}
