/*
 * Sets a short text small, heavy, muted and slightly spaced out.
 */
import { T } from '@/components/ui/T';

export function Caption({ children }: { children: string }) {
  return (
    <T size={12} weight="800" tone="muted" style={{ letterSpacing: 1 }}>
      {children}
    </T>
  );
}
