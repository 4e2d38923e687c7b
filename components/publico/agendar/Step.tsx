import type { ReactNode } from 'react';

import { T } from '@/components/ui/T';

import { Card } from '../frame/Card';

export function Step({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Card>
      <T size={18} weight="800" heading={2}>
        {title}
      </T>
      {children}
    </Card>
  );
}
