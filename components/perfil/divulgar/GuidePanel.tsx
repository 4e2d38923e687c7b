/*
 * Numbers the given steps from 1 in a titled panel and puts any children below them. The step text
 * is also its React key, so two equal steps in one guide would clash.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Panel, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { title: string; steps: string[]; children?: ReactNode };

/** What to do in another app, step by step. */
export function GuidePanel({ title, steps, children }: Props) {
  const { sp } = useTheme();
  return (
    <Panel title={title}>
      <View style={{ gap: sp(8), marginBottom: children ? sp(12) : 0 }}>
        {steps.map((step, place) => (
          <T key={step} size={15}>
            {`${place + 1}. ${step}`}
          </T>
        ))}
      </View>
      {children}
    </Panel>
  );
}
