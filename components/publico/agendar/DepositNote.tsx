/*
 * Tells the client, before anything is sent, that a deposit by Pix holds the time and comes off
 * the price.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Both amounts as they are read. */
export function DepositNote({ deposit, price }: { deposit: string; price: string | null }) {
  const { c } = useTheme();
  // With a null price the brackets go along with the amount, so the sentence still reads whole.
  return (
    <View
      role="group"
      aria-label={`Sinal de ${deposit} por Pix para garantir o horário`}
      style={{ gap: 4, padding: 14, borderRadius: 16, backgroundColor: c.accentSoft }}
    >
      <T weight="800">{`Sinal de ${deposit} por Pix`}</T>
      <T size={14}>
        {`Garante o seu horário e é descontado do valor${price ? ` (${price})` : ''}. O Pix aparece na próxima tela.`}
      </T>
    </View>
  );
}
