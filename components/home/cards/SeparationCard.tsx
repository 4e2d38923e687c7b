/*
 * Explains in one card that business and household money are kept apart, until the user dismisses
 * it. The theme preferences decide whether the tip applies, and useSeen holds whether it has been
 * put away; the Entendi button calls the function that comes with that state.
 */
import { View } from 'react-native';

import { Button, Card, Ico, T } from '@/components/ui';
import { enabledAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useSeen } from '@/lib/theme/useSeen';

const SEPARATION_TIP = 'separacao-375';

/** Tells once how business and household are kept apart, to those who use both. */
export function SeparationCard() {
  const { c, fs, sp, prefs } = useTheme();
  const [isSeen, end] = useSeen(SEPARATION_TIP);
  // With one enabled area there is nothing to keep apart, so the tip needs at least two. Both
  // hooks have already run by this point, as they must on every render.
  if (enabledAreas(prefs).length < 2 || isSeen) return null;
  return (
    <Card style={{ flexDirection: 'row', gap: 12, paddingBottom: sp(8) }}>
      <Ico name="swap-horizontal-outline" size={fs(22)} color={c.accentInk} />
      <View style={{ flex: 1, alignItems: 'flex-start' }}>
        <T size={15} weight="800">
          Casa e negócio, cada um no seu lugar
        </T>
        <T size={13} tone="muted" style={{ marginTop: 4 }}>
          O que entra e sai do negócio não se mistura com as suas contas pessoais. Troque de área pelo título
          no topo; “Tudo” mostra as duas lado a lado, sem somar.
        </T>
        <Button small variant="ghost" label="Entendi" onPress={end} style={{ marginLeft: -sp(12) }} />
      </View>
    </Card>
  );
}
