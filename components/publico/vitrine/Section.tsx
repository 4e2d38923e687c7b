/*
 * Frames one titled block of the storefront; the gap parts only title and content, as the children
 * share one View.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui/T';

import { Card } from '../frame/Card';

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Card style={{ gap: 4 }}>
      <T size={18} weight="800" heading={2}>
        {title}
      </T>
      <View>{children}</View>
    </Card>
  );
}
