import { T } from '@/components/ui/T';

import { Card } from './Card';

/** In place of a page that nobody can use now. */
export function ClosedCard({ title, children }: { title: string; children: string }) {
  return (
    <Card>
      <T size={20} weight="800" heading={1}>
        {title}
      </T>
      <T tone="muted">{children}</T>
    </Card>
  );
}
