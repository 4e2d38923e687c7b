/*
 * Lists the palettes, each icon tinted with its own colours, and saves the pressed one by id. The
 * suggestion for the profession only changes a title.
 */
import { Panel } from '@/components/ui';
import { themeColors } from '@/lib/theme/colors';
import { PALETTES, paletteForProfession } from '@/lib/theme/palettes';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ChoiceRow } from './ChoiceRow';

/** The accent colour; the one that suits the profession is marked, never applied by itself. */
export function PalettePanel({ profession }: { profession?: string }) {
  const { prefs, setPrefs, isDark } = useTheme();
  // When the suggestion is the default palette itself, no row gets the "sugerido" mark.
  const suggested = paletteForProfession(profession).id;
  // Without a saved palette the default row counts as chosen, so one row is ticked before any
  // choice.
  const active = prefs.palette ?? 'padrao';
  return (
    <Panel title="Cores por profissão">
      {PALETTES.map(({ id, name, accent, hint }, index) => (
        <ChoiceRow
          key={id}
          kind="Cores"
          title={id === suggested && id !== 'padrao' ? `${name} · sugerido` : name}
          subtitle={hint}
          icon="color-palette-outline"
          tint={themeColors(isDark, accent || null)}
          selected={id === active}
          mark="Ativo"
          last={index === PALETTES.length - 1}
          onPress={() => setPrefs({ palette: id })}
        />
      ))}
    </Panel>
  );
}
