import type { RestoreMode } from './backupFile';

export interface Doc {
  id: string;
  updatedAt?: number;
}

/** What a backup does to a list: the documents of it that are taken, and those here that disappear. */
export function restoreDocs<Given extends Doc>(
  current: Doc[],
  incoming: Given[],
  mode: RestoreMode,
): { taken: Given[]; removed: string[] } {
  if (mode === 'replace') {
    const kept = new Set(incoming.map(({ id }) => id));
    return { taken: incoming, removed: current.flatMap(({ id }) => (kept.has(id) ? [] : id)) };
  }
  const changed = new Map(current.map(({ id, updatedAt = 0 }) => [id, updatedAt]));
  const taken = incoming.filter(({ id, updatedAt = 0 }) => (changed.get(id) ?? 0) <= updatedAt);
  return { taken, removed: [] };
}

export const isDocList = (value: unknown): value is Doc[] =>
  Array.isArray(value) &&
  value.length > 0 &&
  value.every((one: unknown) => typeof (one as Partial<Doc> | null)?.id === 'string');

/**
 * What stands in the place of a list or setting that only this device keeps. What it has itself stays when both are
 * joined, but for lists of records, which grow together.
 */
export function restoredEntry(current: unknown, incoming: unknown, mode: RestoreMode): unknown {
  if (mode === 'replace' || current === undefined) return incoming;
  if (!isDocList(incoming) || !Array.isArray(current)) return current;
  const list = isDocList(current) ? current : [];
  const { taken } = restoreDocs(list, incoming, mode);
  return [...new Map([...list, ...taken].map((doc) => [doc.id, doc])).values()];
}
