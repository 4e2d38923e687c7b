/*
 * Shows a PDF in a frame where the browser has a viewer for it, and the children elsewhere.
 */
import { useEffect, useState } from 'react';

import { fromDataUri } from '@/lib/data/media/dataUri';

import type { PdfPagesProps } from './PdfPages';

export const PdfPages = (props: PdfPagesProps) =>
  navigator.pdfViewerEnabled ? <Pages {...props} /> : props.children;

function Pages({ data, title }: PdfPagesProps) {
  // Browsers show no document that is written out in its address.
  const [url] = useState(() =>
    URL.createObjectURL(new Blob([fromDataUri(data).bytes], { type: 'application/pdf' })),
  );
  // The browser keeps the blob in memory for as long as its URL stands.
  useEffect(() => () => URL.revokeObjectURL(url), [url]);
  return <iframe src={url} title={title} style={{ flex: 1, border: 0, borderRadius: 12 }} />;
}
