import { View } from 'react-native';

import { Button, EmptyState, Screen } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The records open in one tab of a browser at a time. */
export function DataElsewhere({ takeOver }: { takeOver: () => void }) {
  return (
    <Screen>
      <EmptyState
        icon="copy-outline"
        title="O Velmora está aberto em outra aba"
        text="Para proteger seus dados, ele funciona em uma aba de cada vez."
        action={<Button label="Usar nesta aba" onPress={takeOver} />}
      />
    </Screen>
  );
}

export function DataUnreadable({ retry }: { retry: () => void }) {
  const { signOut } = useAuth();
  const { sp } = useTheme();
  return (
    <Screen>
      <EmptyState
        icon="alert-circle-outline"
        title="Não foi possível abrir seus dados"
        text="Eles continuam guardados no aparelho. Confira se há espaço livre e tente de novo."
        action={
          <View style={{ gap: sp(8) }}>
            <Button label="Tentar de novo" onPress={retry} />
            <Button label="Sair da conta" variant="ghost" onPress={() => void signOut()} />
          </View>
        }
      />
    </Screen>
  );
}
