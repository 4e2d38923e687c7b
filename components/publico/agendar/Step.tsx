import type { ReactNode } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui/T';

import { Card } from '../frame/Card';
import { useIntoView } from '../frame/useIntoView';

type Props = {
  title: string;
  /** There from the beginning: the others come into view when it is their turn. */
  first?: boolean;
  children: ReactNode;
};

export function Step({ title, first, children }: Props) {
  const view = useIntoView(first ? null : 'nearest');
  return (
    <View ref={view}>
      <Card>
        <T size={18} weight="800" heading={2}>
          {title}
        </T>
        {children}
      </Card>
    </View>
  );
}
