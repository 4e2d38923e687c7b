/*
 * A fixed card that tells people the limits of an area lock: it works on this phone alone, and the
 * password of the account is still needed.
 */
import { View } from 'react-native';

import { Card, Ico, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What a lock is good for, and what it is not. */
export function LockNote() {
  const { c, fs } = useTheme();
  return (
    <Card>
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <Ico name="shield-checkmark-outline" size={fs(24)} color={c.accentInk} />
        <T size={14} style={{ flex: 1 }}>
          Uma camada extra de privacidade, só neste aparelho: quem pegar seu celular desbloqueado não abre a
          área sem a sua digital, rosto ou PIN. Não substitui a senha da conta e nada disso vai para a nuvem.
        </T>
      </View>
    </Card>
  );
}
