/*
 * Draws a first action as a compact row, the smaller counterpart of FirstActionCard. It takes the
 * same props but leaves out the minutes, on screen and in the label alike. The text column fills
 * the space between icon and chevron, so long titles wrap there.
 */
import { View } from 'react-native';

import { Card, Ico, IconCircle, T } from '@/components/ui';
import type { FirstAction } from '@/lib/perfil/onboarding/firstActions';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { action: FirstAction; onPress: () => void };

export function FirstActionRow({ action: { title, sub, icon }, onPress }: Props) {
  const { c, fs, sp } = useTheme();
  return (
    <Card
      accessibilityLabel={`${title}. ${sub}`}
      onPress={onPress}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12, padding: sp(12), marginBottom: sp(8) }}
    >
      <IconCircle icon={icon} size={40} />
      <View style={{ flex: 1 }}>
        <T size={15} weight="700">
          {title}
        </T>
        <T size={13} tone="muted">
          {sub}
        </T>
      </View>
      <Ico name="chevron-forward" size={fs(18)} color={c.muted} />
    </Card>
  );
}
