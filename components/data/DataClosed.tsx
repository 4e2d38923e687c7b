import { useState } from 'react';
import { Platform, View } from 'react-native';

import { Button, EmptyState, Screen } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { isUnsavedElsewhere } from '@/native/oneTab';

/** The records open in one tab of a browser at a time. What is half typed in the other one would be lost. */
export function DataElsewhere({ takeOver }: { takeOver: () => void }) {
  const [unsaved, setUnsaved] = useState(false);
  const ask = async () => {
    if (unsaved || !(await isUnsavedElsewhere())) takeOver();
    else setUnsaved(true);
  };
  return (
    <Screen>
      <EmptyState
        icon="copy-outline"
        title="O Velmora está aberto em outra aba"
        text={
          unsaved
            ? 'Nela há um formulário que ainda não foi salvo. Se usar nesta aba, o que foi digitado lá se perde.'
            : 'Para proteger seus dados, ele funciona em uma aba de cada vez.'
        }
        action={
          <Button
            label={unsaved ? 'Usar nesta aba mesmo assim' : 'Usar nesta aba'}
            onPress={() => void ask()}
          />
        }
      />
    </Screen>
  );
}

/** Private tabs have no room for the database, and browsers some years old can't open it. */
const ADVICE =
  Platform.OS === 'web'
    ? 'Não abrem em aba anônima (privada) nem em navegador antigo. Fora disso, confira'
    : 'Confira';

export function DataUnreadable({ retry }: { retry: () => void }) {
  const { signOut } = useAuth();
  const { sp } = useTheme();
  return (
    <Screen>
      <EmptyState
        icon="alert-circle-outline"
        title="Não foi possível abrir seus dados"
        text={`Eles continuam guardados no aparelho. ${ADVICE} se há espaço livre e tente de novo.`}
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
