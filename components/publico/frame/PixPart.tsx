import { lazy, Suspense, type ComponentProps } from 'react';

import { Bone } from '@/components/ui/Bone';

const PixCode = lazy(() => import('./PixCode'));

/** The Pix code comes after the rest of its page: few pages have something to pay. */
export function PixPart(props: ComponentProps<typeof PixCode>) {
  return (
    <Suspense fallback={<Bone w={228} h={228} r={16} style={{ alignSelf: 'center' }} />}>
      <PixCode {...props} />
    </Suspense>
  );
}
