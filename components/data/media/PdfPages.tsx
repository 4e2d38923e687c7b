import type { ReactNode } from 'react';

export interface PdfPagesProps {
  /** A data URI. */
  data: string;
  title: string;
  /** What stands for the document where its pages can't be shown. */
  children: ReactNode;
}

/** A phone shows documents in another app. */
export const PdfPages = ({ children }: PdfPagesProps) => children;
