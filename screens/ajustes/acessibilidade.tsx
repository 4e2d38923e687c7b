/*
 * Gathers the font and scale settings with a preview of the sizes. The panels get no props; the
 * reset button writes the font 'M' and compact off in a single setPrefs call.
 */
import { FontPanel } from '@/components/theme/FontPanel';
import { ScalePanel } from '@/components/theme/ScalePanel';
import { SizePreview } from '@/components/theme/SizePreview';
import { Button, Screen } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

export default function Acessibilidade() {
  const { setPrefs } = useTheme();
  return (
    <Screen title="Acessibilidade" back>
      <FontPanel />
      <ScalePanel />
      <SizePreview />
      <Button
        variant="ghost"
        label="Restaurar padrão"
        onPress={() => setPrefs({ font: 'M', compact: false })}
      />
    </Screen>
  );
}
