/*
 * Judges the contrast of the current page style and shows the verdict in a coloured box. When the
 * texts are hard to read and a better overlay is known, a button sets it; the style then changes
 * and the check runs again on the next render.
 */
import { View } from 'react-native';

import { Button, Ico, T } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import { contrastCheck } from '@/lib/perfil/pageContrast';
import { resolveDark } from '@/lib/perfil/pageLook';
import { usePageStyle } from '@/lib/perfil/usePageStyle';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Whether texts can be read on the photo. */
export function ContrastBox() {
  const { c, fs, isDark } = useTheme();
  const { style, change } = usePageStyle();
  // The theme is resolved first, as the style may leave light or dark to the device.
  const { ok, ratio, need } = contrastCheck(style, resolveDark(style, isDark));
  const [ink, fill] = ok ? [c.green, c.greenSoft] : [c.warn, c.warnSoft];
  return (
    <View testID="contraste" style={{ gap: 10, padding: 12, borderRadius: 12, backgroundColor: fill }}>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Ico name={ok ? 'checkmark-circle' : 'alert-circle'} size={fs(18)} color={ink} />
        <T size={14} style={{ flex: 1, color: ink }}>
          {textOf(ok, ratio, need)}
        </T>
      </View>
      {!ok && need !== null && (
        <Button small variant="secondary" label="Ajustar" onPress={() => change({ overlay: need })} />
      )}
    </View>
  );
}

function textOf(ok: boolean, ratio: number | null, need: number | null): string {
  // Without a ratio there is nothing to judge by, so this comes before the look at ok.
  if (ratio === null) return 'Confira na prévia se o texto está fácil de ler.';
  const written = `contraste ${numStr(ratio)}:1`;
  if (ok) return `Leitura boa (${written}).`;
  // The need is an overlay between 0 and 1, written as on the slider: 0.35 becomes "35%".
  return `Texto pode ficar difícil de ler (${written}). Use pelo menos ${Math.round(100 * (need ?? 0))}%.`;
}
