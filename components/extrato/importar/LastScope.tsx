import { T } from '@/components/ui';
import { SCOPES } from '@/lib/pessoal/records';

import type { Target } from './useTarget';

/** Reminds of the area that the account's statements belonged to, where another one is chosen. */
export function LastScope({ lastScope, scope }: Pick<Target, 'lastScope' | 'scope'>) {
  if (!lastScope || lastScope === scope) return null;
  return (
    <T size={13} tone="muted" style={{ marginBottom: 10 }}>
      {`Da última vez: ${new Map(SCOPES).get(lastScope)}`}
    </T>
  );
}
