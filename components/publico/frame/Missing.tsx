import type { useRecord } from '@/lib/publico/useRecord';

import { ClosedCard } from './ClosedCard';
import { LoadingCard } from './LoadingCard';
import { OfflineCard } from './OfflineCard';

type Props = Pick<ReturnType<typeof useRecord>, 'record' | 'retry'> & {
  /** For an address that leads to nothing. */
  title: string;
  children: string;
};

/** Takes the place of what a page is about for as long as it isn't there, and says why. */
export function Missing({ record, retry, title, children }: Props) {
  if (record === 'offline') return <OfflineCard onRetry={retry} />;
  if (record === 'loading') return <LoadingCard />;
  return record.found === null && <ClosedCard title={title}>{children}</ClosedCard>;
}
