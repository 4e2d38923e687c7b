/*
 * Fills the page with an icon and a short text when there is no catalog to show. The text names
 * two possible causes, because the page draws this same view without telling them apart.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from '../frame/Icon';

export function Closed() {
  const { c, sp } = useTheme();
  return (
    <View style={{ alignItems: 'center', gap: sp(8), paddingVertical: sp(120) }}>
      <Icon name="shop" size={44} color={c.muted} />
      <T size={20} weight="800" heading={1}>
        Catálogo indisponível
      </T>
      <T tone="muted" style={{ textAlign: 'center' }}>
        O link pode estar errado ou a loja desligou o catálogo.
      </T>
    </View>
  );
}
