import { View } from 'react-native';
import { Panel, T, Toggle } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ScalePanel() {
  const { prefs, setPrefs } = useTheme();
  return (
    <Panel title="Escala da interface">
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <View style={{ flex: 1 }}>
          <T size={15} weight="600">
            Interface compacta
          </T>
          <T size={13} tone="muted">
            Reduz espaços e tamanhos em 12% para caber mais conteúdo.
          </T>
        </View>
        <Toggle
          accessibilityLabel="Interface compacta"
          value={prefs.compact}
          onValueChange={(compact) => setPrefs({ compact })}
        />
      </View>
    </Panel>
  );
}
