import { useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react';

import { requestSync } from '@/lib/data/sync/syncers';
import { withNoted } from '@/lib/extrato/conciliacao/match/alreadyNoted';
import { neverCameIn } from '@/lib/extrato/conciliacao/match/neverCameIn';
import { withPayouts } from '@/lib/extrato/conciliacao/match/payoutsAlone';
import { buildPreview } from '@/lib/extrato/conciliacao/preview';
import { previewTotals } from '@/lib/extrato/conciliacao/previewTotals';
import type { ImportContext, PreviewLine } from '@/lib/extrato/conciliacao/records';
import { filtered, withLine, withMarks, type PreviewFilter } from '@/lib/extrato/previewList';
import type { StatementLine } from '@/lib/extrato/records';
import type { FinTransaction } from '@/lib/pessoal/records';

/** The lines as they would be written. Another `target` builds them anew, and what was set by hand is forgotten. */
export function usePreview(rows: StatementLine[], target: string, contextOf: () => ImportContext) {
  const [built, setBuilt] = useState<Built>();
  const [taught, setTaught] = useState<ReadonlySet<number>>(new Set());
  const [filter, setFilter] = useState<PreviewFilter>('todos');

  // What another phone has typed until now is here by "Importar", which compares anew.
  useEffect(requestSync, [rows]);

  const context = useEffectEvent(contextOf);
  useEffect(() => {
    let isWanted = true;
    const compared = context();
    void buildPreview(rows, compared).then((lines) => {
      if (!isWanted) return;
      setBuilt({ rows, target, lines, unseen: neverCameIn(lines, compared) });
      setTaught(new Set());
    });
    return () => {
      isWanted = false;
    };
  }, [rows, target]);

  const change = useCallback(
    (next: (lines: PreviewLine[]) => PreviewLine[]) =>
      setBuilt((before) => before && { ...before, lines: next(before.lines) }),
    [],
  );
  const lines = built?.lines ?? NONE;
  return {
    lines,
    unseen: built?.unseen ?? [],
    filter,
    setFilter,
    ready: built?.rows === rows && built.target === target,
    shown: useMemo(() => filtered(lines, filter), [lines, filter]),
    totals: useMemo(() => previewTotals(lines), [lines]),
    /** The lines whose category the person gave, as rules for the next import. */
    learned: () => lines.filter(({ i, include }) => include && taught.has(i)),
    check: useCallback(
      (line: PreviewLine) => change((all) => withLine(all, { ...line, include: !line.include })),
      [change],
    ),
    checkAll: (include: boolean) => change((all) => withMarks(all, filter, include)),
    sayNoted: (isNoted: boolean) => change((all) => withNoted(all, isNoted)),
    sayPayouts: (isCounted: boolean) => change((all) => withPayouts(all, isCounted)),
    correct: (line: PreviewLine) => {
      change((all) => withLine(all, line));
      setTaught((before) => new Set(before).add(line.i));
    },
  };
}

const NONE: PreviewLine[] = [];

interface Built {
  rows: StatementLine[];
  target: string;
  lines: PreviewLine[];
  /** What was typed at this account, but never came in here. */
  unseen: FinTransaction[];
}
