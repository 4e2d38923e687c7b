import { contentOf, type DocumentKind } from '@/lib/data/documents/documentRows';
import type { Stamped } from '@/lib/data/records';
import { join } from '@/lib/data/sync/join';

/** What comes of a document that two phones changed at once; the second one changed it later. */
export const joined = <T extends Stamped>(kind: DocumentKind<T>, base: T, earlier: T, later: T): T => {
  const [mine, theirs, before] = [earlier, later, base].map((one) => contentOf(kind, one));
  return {
    ...later,
    ...join({ mine: mine!, theirs: theirs!, base: before, isMineLater: false }, kind.shape),
  };
};
