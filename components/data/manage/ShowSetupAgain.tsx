/*
 * Offers a row for each thing the person has put away, the first-steps list and the screen tips;
 * pressing one resets its preference and goes to the home route.
 */
import { router } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Brings back what was put away on other screens. */
export function ShowSetupAgain() {
  const { prefs, setPrefs } = useTheme();
  // A missing list and an empty one both count as nothing seen, so the row goes away once tipsSeen
  // is set to [].
  const hasSeenTips = Boolean(prefs.tipsSeen?.length);
  if (!prefs.hideSetup && !hasSeenTips) return null;

  const show = (change: Parameters<typeof setPrefs>[0]) => {
    setPrefs(change);
    router.push('/');
  };
  return (
    <Panel title="Primeiros passos">
      {prefs.hideSetup && (
        <ListItem
          icon="list-outline"
          title="Mostrar “Comece por aqui” no Início"
          subtitle="Você ocultou a lista de primeiros passos"
          onPress={() => show({ hideSetup: false })}
        />
      )}
      {hasSeenTips && (
        <ListItem
          icon="bulb-outline"
          title="Rever as dicas das telas"
          subtitle="Mostra de novo o tour guiado"
          onPress={() => show({ tipsSeen: [] })}
        />
      )}
    </Panel>
  );
}
