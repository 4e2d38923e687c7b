import { useState } from 'react';

import { copyText } from '@/native/clipboard';

/** Copies a text at the press of a button, which says so for a moment. */
export function useCopied(text: string, shownFor = 2500): [copied: boolean, copy: () => void] {
  const [copied, setCopied] = useState(false);
  const copy = async () => {
    if (!(await copyText(text))) return;
    setCopied(true);
    setTimeout(() => setCopied(false), shownFor);
  };
  // Where the clipboard is closed the button stays as it was.
  return [copied, () => void copy().catch(() => undefined)];
}
