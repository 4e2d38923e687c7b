import type { StyleProp, TextStyle } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { T } from './T';

/** Above the button of a form: why it was refused. Takes no room while the text is empty. */
export function ErrorText({ text, style }: { text: string; style?: StyleProp<TextStyle> }) {
  const { sp } = useTheme();
  if (text === '') return null;
  return (
    <T size={14} tone="danger" accessibilityLiveRegion="assertive" style={[{ marginBottom: sp(12) }, style]}>
      {text}
    </T>
  );
}
