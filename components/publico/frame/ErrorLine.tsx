import { View } from 'react-native';

import { T } from '@/components/ui/T';

import { useIntoView } from './useIntoView';

/** Why something was not done. It comes into view: on a small phone it may stand far from what was pressed. */
export function ErrorLine({ text, centered }: { text: string; centered?: boolean }) {
  const view = useIntoView('nearest');
  return (
    <View ref={view}>
      <T
        weight="700"
        tone="danger"
        accessibilityLiveRegion="assertive"
        style={centered && { textAlign: 'center' }}
      >
        {text}
      </T>
    </View>
  );
}
