/*
 * Tells the person that the address leads nowhere and offers one button to the start. The button
 * replaces the current entry instead of pushing a new one, so going back from the start does not
 * land here again. The colours come from useTheme, so it has to stand below the ThemeProvider.
 */
import { router } from 'expo-router';
import { View } from 'react-native';

import { Button, Ico, Screen, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function NotFound() {
  const { c } = useTheme();
  return (
    <Screen title="Página não encontrada">
      <View style={{ alignItems: 'center', gap: 14, paddingTop: 32 }}>
        <View
          style={{
            width: 96,
            height: 96,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: 48,
            backgroundColor: c.accentSoft,
          }}
        >
          <Ico name="compass-outline" size={48} color={c.accentInk} />
        </View>
        <T size={18} weight="700" style={{ textAlign: 'center' }}>
          Esse endereço não existe no Velmora
        </T>
        <T tone="muted" style={{ textAlign: 'center' }}>
          O link pode estar incompleto ou a tela mudou de lugar.
        </T>
        <Button label="Voltar ao início" icon="home-outline" onPress={() => router.replace('/')} />
      </View>
    </Screen>
  );
}
