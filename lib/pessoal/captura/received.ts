import { setPendingFile, takePendingShare, type SharedPayload } from '@/lib/home/pending';

/** What another app has shared, given out once. A PDF goes on to the statement import. */
export function takeShared(): SharedPayload | 'statement' | null {
  const shared = takePendingShare();
  if (!shared?.file || !shared.type.includes('pdf')) return shared;
  setPendingFile({ name: 'extrato.pdf', uri: shared.file });
  return 'statement';
}

/** A link may carry a text, in place of another app. */
export type SharedLink = { title?: string; text?: string; url?: string };

export function sharedByLink({ title, text, url }: SharedLink): SharedPayload | null {
  if (!title && !text) return null;
  return { type: 'text/plain', text: [title, text, url].filter(Boolean).join('\n') };
}
