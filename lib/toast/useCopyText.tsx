import { useCallback } from 'react';

import { copyText } from '@/native/clipboard';

import { useToast, type ToastOptions } from './useToast';

/** Copies a text, and says so with `copied`. Where the clipboard is closed nothing happens. */
export function useCopyText(): (text: string, copied: string, options?: ToastOptions) => void {
  const { show } = useToast();
  return useCallback(
    (text, copied, options) =>
      void copyText(text).then(
        (done) => done && show(copied, options),
        () => undefined,
      ),
    [show],
  );
}
