/*
 * Lists the four font steps as choice rows and saves the pressed one as `font` in the theme prefs.
 * The chosen row is read back from those prefs, so the panel holds no state of its own.
 */
import { Panel } from '@/components/ui';
import type { FontStep } from '@/lib/theme/prefs';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ChoiceRow } from './ChoiceRow';

/**
 * Shown in this order; the row at the last index is passed `last`.
 */
const FONT_OPTIONS: { font: FontStep; title: string }[] = [
  { font: 'P', title: 'Pequeno' },
  { font: 'M', title: 'Médio' },
  { font: 'G', title: 'Grande' },
  { font: 'GG', title: 'Extra grande' },
];

export function FontPanel() {
  const { prefs, setPrefs } = useTheme();
  return (
    <Panel title="Tamanho da fonte">
      {FONT_OPTIONS.map(({ font, title }, index) => (
        <ChoiceRow
          key={font}
          kind="Fonte"
          title={title}
          icon="text-outline"
          selected={prefs.font === font}
          spokenMark="selecionada"
          last={index === FONT_OPTIONS.length - 1}
          onPress={() => setPrefs({ font })}
        />
      ))}
    </Panel>
  );
}
