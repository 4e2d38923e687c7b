/*
 * Stands in for a page while it loads: a round shape with two lines beside it, then three bars,
 * all inside a Card.
 */
import { View } from 'react-native';

import { Bone } from '@/components/ui/Bone';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Card } from './Card';

/** Has the form of what comes, so that nothing jumps when it is there. */
export function LoadingCard() {
  const { sp } = useTheme();
  // The bones carry no text, so the role and the label tell a screen reader that something is
  // loading.
  return (
    <View role="progressbar" aria-label="Carregando">
      <Card>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: sp(14) }}>
          <Bone w={64} h={64} r={32} />
          <View style={{ flex: 1, gap: 8 }}>
            <Bone w="40%" h={12} />
            <Bone w="80%" h={22} />
          </View>
        </View>
        <Bone h={62} r={16} />
        <Bone h={62} r={16} />
        <Bone h={62} r={16} />
      </Card>
    </View>
  );
}
