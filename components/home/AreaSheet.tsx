/*
 * Lists the areas in a sheet and turns a choice into a stored preference and a move to that area's
 * home. Whether the sheet is visible belongs to the caller, so each way out goes through onClose.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Button, Sheet } from '@/components/ui';
import { HOME_HREF, switchItems, type HomeArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { tap } from '@/native/haptics';

import { AreaChoice } from './AreaChoice';

type Props = { current: HomeArea; visible: boolean; onClose: () => void };

/** The areas in use, to go from one home to another. The chosen one is where the app opens next time. */
export function AreaSheet({ current, visible, onClose }: Props) {
  const router = useRouter();
  const { prefs, setPrefs } = useTheme();

  // Choosing the open area only closes the sheet. 'tudo' changes home alone: with workspace 'loja'
  // it stores home 'tudo' and leaves 'loja' in place, whereas 'servicos' sets both.
  const choose = (area: HomeArea) => {
    tap();
    onClose();
    if (area === current) return;
    setPrefs(area === 'tudo' ? { home: area } : { home: area, workspace: area });
    // replace, not push, so that going back does not lead to the area just left.
    router.replace(HOME_HREF[area]);
  };
  return (
    <Sheet visible={visible} onClose={onClose} title="Trocar de área">
      <View style={{ gap: 10 }}>
        {switchItems(prefs).map((area) => (
          <AreaChoice key={area} area={area} selected={area === current} onPress={() => choose(area)} />
        ))}
      </View>
      <Button
        variant="ghost"
        label="Escolher quais áreas usar"
        onPress={() => {
          onClose();
          router.push('/ajustes/aparencia');
        }}
        style={{ marginTop: 8 }}
      />
    </Sheet>
  );
}
