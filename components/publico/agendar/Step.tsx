import { useEffect, useRef, type ReactNode } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui/T';

import { Card } from '../frame/Card';

type Props = { title: string; children: ReactNode };

/** A part of the form. Below a long list it would appear out of sight, so it comes into view by itself. */
export function Step({ title, children }: Props) {
  const step = useRef<View>(null);

  useEffect(() => {
    const element: unknown = step.current;
    if (typeof HTMLElement === 'undefined' || !(element instanceof HTMLElement)) return;
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    element.scrollIntoView({ block: 'nearest', behavior: isStill ? 'auto' : 'smooth' });
  }, []);

  return (
    <View ref={step}>
      <Card>
        <T size={18} weight="800" heading={2}>
          {title}
        </T>
        {children}
      </Card>
    </View>
  );
}
