/*
 * Prints the shared short disclaimer, small, muted and in italics.
 */
import { T } from '@/components/ui';
import { DISCLAIMER_SHORT } from '@/lib/escola/wording';

export const ShortDisclaimer = () => (
  <T size={12} tone="muted" style={{ fontStyle: 'italic' }}>
    {DISCLAIMER_SHORT}
  </T>
);
