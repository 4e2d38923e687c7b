import { SkeletonList, T } from '@/components/ui';

/** While a file is read; `text` says how far that is. */
export const Reading = ({ text }: { text: string }) => (
  <>
    <SkeletonList />
    <T tone="muted" accessibilityLiveRegion="polite" style={{ textAlign: 'center' }}>
      {text}
    </T>
  </>
);
