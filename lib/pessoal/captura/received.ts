import { setPendingFile, takePendingShare, type SharedPayload } from '@/lib/home/pending';

type StatementImport = '/extrato/importar?area=pessoal' | '/extrato/importar?area=pessoal&pdf=1';

/**
 * What another app has shared, given out once. Only pictures are read here: any other file can but be a statement, and
 * waits for the import, whose address comes in its place.
 */
export function takeShared(): SharedPayload | StatementImport | null {
  const shared = takePendingShare();
  if (!shared?.file || shared.type.startsWith('image/')) return shared;
  const isPdf = shared.type.includes('pdf');
  setPendingFile({ name: shared.name ?? (isPdf ? 'extrato.pdf' : 'extrato'), uri: shared.file });
  return isPdf ? '/extrato/importar?area=pessoal&pdf=1' : '/extrato/importar?area=pessoal';
}

/** A link may carry a text, in place of another app. */
export type SharedLink = { title?: string; text?: string; url?: string };

export function sharedByLink({ title, text, url }: SharedLink): SharedPayload | null {
  if (!title && !text) return null;
  return { type: 'text/plain', text: [title, text, url].filter(Boolean).join('\n') };
}
