import { useCallback } from 'react';

import { shareText } from '@/native/share';

import { useCopyText } from './useCopyText';
import type { ToastOptions } from './useToast';

/** Opens the share sheet with a text. Where there is none the text is copied, and `copied` says so. */
export function useShareText(): (text: string, copied: string, options?: ToastOptions) => void {
  const copy = useCopyText();
  return useCallback(
    (text, copied, options) =>
      void shareText(text).then(
        (shared) => shared || copy(text, copied, options),
        () => undefined, // the sheet was closed again
      ),
    [copy],
  );
}
