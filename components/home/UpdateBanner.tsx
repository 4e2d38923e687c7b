/*
 * Shows a bar with the version of a newer build, a button that opens its download outside the app
 * and another that closes the bar. useNewerBuild decides whether there is such a build and takes
 * the dismissal, so no state is kept here. While useHeld is true the bar stays away, whatever was
 * found.
 */
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Ico, Press, T } from '@/components/ui';
import { useHeld } from '@/lib/home/held';
import { useNewerBuild } from '@/lib/home/useNewerBuild';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { openOutside } from '@/native/links';
import { settings } from '@/native/settings';

/** Tells of a newer build for phones, above the tab bar. */
export function UpdateBanner() {
  const { newer, dismiss } = useNewerBuild();
  const held = useHeld();
  if (held || !newer) return null;
  // An empty version leaves the label at "Nova versão disponível", without a pair of empty
  // brackets.
  const version = newer.version && ` (${newer.version})`;
  return (
    <Bar
      label={`Nova versão disponível${version}`}
      onUpdate={() => void openOutside(`${settings.releases}/download/Velmora.apk`)}
      onClose={dismiss}
    />
  );
}

type BarProps = { label: string; onUpdate: () => void; onClose: () => void };

function Bar({ label, onUpdate, onClose }: BarProps) {
  const { c, fs } = useTheme();
  // The bar stands 80 above this inset, which clears a tab bar of the usual 64 plus the same
  // inset: with 34 it begins at 114, and the tabs end at 98.
  const { bottom } = useSafeAreaInsets();
  // Keeps both buttons large enough for a finger, however small their content is.
  const target = { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' } as const;
  return (
    <View
      role="alert"
      style={{
        position: 'absolute',
        left: 12,
        right: 12,
        bottom: 80 + bottom,
        zIndex: 60,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        paddingVertical: 8,
        paddingLeft: 16,
        paddingRight: 4,
        borderRadius: 12,
        backgroundColor: c.text,
      }}
    >
      <T size={14} weight="700" style={{ flex: 1, color: c.bg }}>
        {label}
      </T>
      <Press
        label="Atualizar agora"
        onPress={onUpdate}
        style={[target, { paddingHorizontal: 14, borderRadius: 10, backgroundColor: c.bg }]}
      >
        <T size={14} weight="700">
          Atualizar
        </T>
      </Press>
      <Press
        label="Fechar aviso de nova versão"
        onPress={onClose}
        style={[target, { outlineColor: c.bg, outlineOffset: -3 }]}
      >
        <Ico name="close" size={fs(20)} color={c.bg} />
      </Press>
    </View>
  );
}
