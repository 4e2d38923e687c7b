import { View } from 'react-native';

import { Ico, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Why a file could not be read. Takes no room while the text is empty. */
export function ErrorBox({ text }: { text: string }) {
  const { c, fs, sp } = useTheme();
  if (text === '') return null;
  return (
    <View
      style={{
        flexDirection: 'row',
        gap: 10,
        padding: sp(14),
        marginBottom: sp(14),
        borderRadius: 14,
        backgroundColor: c.dangerSoft,
      }}
    >
      <Ico name="alert-circle-outline" size={fs(20)} color={c.danger} />
      <T size={14} accessibilityLiveRegion="assertive" style={{ flex: 1 }}>
        {text}
      </T>
    </View>
  );
}
