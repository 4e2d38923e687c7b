/*
 * Shows a progress bar, a percentage and a stop button while long work runs, and nothing
 * otherwise.
 */
import { View } from 'react-native';

import { Button, InSight, ProgressBar, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { LongWork } from './useLongWork';

/** How far long work is, and the way to stop it. */
export function Working({ part, stop }: LongWork) {
  const { sp } = useTheme();
  // Compared with null because 0 is work that has just begun and must show; a part of 0.256 reads
  // as 26%.
  if (part === null) return null;
  return (
    <InSight>
      <View style={{ gap: sp(10), paddingVertical: sp(12) }}>
        <ProgressBar value={part} />
        <T size={14} tone="muted">
          {Math.round(part * 100)}% · Deixe esta tela aberta até terminar.
        </T>
        <Button small variant="secondary" icon="stop-circle-outline" label="Parar" onPress={stop} />
      </View>
    </InSight>
  );
}
