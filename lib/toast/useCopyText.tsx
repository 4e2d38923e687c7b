import { useCallback } from 'react';

import { copyText } from '@/native/clipboard';

import { useToast } from './useToast';

/** Copies a text, and says so with `copied`. Where the clipboard is closed nothing happens. */
export function useCopyText(): (text: string, copied: string) => void {
  const { show } = useToast();
  return useCallback(
    (text, copied) =>
      void copyText(text).then(
        (done) => done && show(copied),
        () => undefined,
      ),
    [show],
  );
}
