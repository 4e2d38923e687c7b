/*
 * Shows one switch that reads and saves the `compact` pref, with no state of its own.
 */
import { Panel, SwitchRow } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ScalePanel() {
  const { prefs, setPrefs } = useTheme();
  return (
    <Panel title="Escala da interface">
      <SwitchRow
        title="Interface compacta"
        subtitle="Reduz espaços e tamanhos em 12% para caber mais conteúdo."
        value={prefs.compact}
        onChange={(compact) => setPrefs({ compact })}
      />
    </Panel>
  );
}
