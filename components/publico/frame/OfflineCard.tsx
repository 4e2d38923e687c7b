/*
 * Tells the visitor that there is no connection and offers to try again through onRetry; Missing
 * shows it when the record is 'offline'.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from './Button';

/** Takes the place of a page that could not be loaded for lack of network. */
export function OfflineCard({ onRetry }: { onRetry: () => void }) {
  const { c, sp } = useTheme();
  // The box is drawn here rather than with Card, so it takes c.surface and ignores the colour in
  // CardColor.
  return (
    <View
      aria-live="polite"
      style={{
        gap: sp(10),
        padding: sp(18),
        borderRadius: 16,
        borderWidth: 1,
        borderColor: c.border,
        backgroundColor: c.surface,
      }}
    >
      <T size={20} weight="800" heading={1}>
        Sem conexão
      </T>
      <T tone="muted">Não conseguimos carregar esta página. Confira sua internet e tente de novo.</T>
      <Button icon="refresh" label="Tentar de novo" onPress={onRetry} />
    </View>
  );
}
