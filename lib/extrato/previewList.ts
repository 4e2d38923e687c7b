import { counted } from '@/lib/format/words';
import { OTHERS } from '@/lib/pessoal/categories';
import type { Scope } from '@/lib/pessoal/records';

import { TRANSFER } from './conciliacao/guess';
import type { PreviewSummary } from './conciliacao/previewTotals';
import type { PreviewLine } from './conciliacao/records';
import type { ImportBatch } from './records';

export type PreviewFilter = 'todos' | 'novos' | 'repetidos' | 'ligados' | 'transf';

export const PREVIEW_FILTERS: [PreviewFilter, label: string][] = [
  ['todos', 'Todos'],
  ['novos', 'Novos'],
  ['repetidos', 'Repetidos'],
  ['ligados', 'Conciliados'],
  ['transf', 'Transferências'],
];

const PASSES: Record<PreviewFilter, (line: PreviewLine) => boolean> = {
  todos: () => true,
  novos: ({ dup }) => !dup,
  repetidos: ({ dup }) => !!dup,
  ligados: ({ match }) => !!match && match.kind !== 'transfer',
  transf: ({ type, match }) => type === 'transferencia' || match?.kind === 'transfer',
};

export const filtered = (lines: PreviewLine[], filter: PreviewFilter): PreviewLine[] =>
  filter === 'todos' ? lines : lines.filter(PASSES[filter]);

/** Marks what the filter shows, or takes the marks away; the others keep theirs. */
export const withMarks = (lines: PreviewLine[], filter: PreviewFilter, include: boolean): PreviewLine[] =>
  lines.map((line) => (line.include !== include && PASSES[filter](line) ? { ...line, include } : line));

export const withLine = (lines: PreviewLine[], changed: PreviewLine): PreviewLine[] =>
  lines.map((line) => (line.i === changed.i ? changed : line));

/** What was recognised, in a few words. */
export const aboutPreview = ({ dups, matched, transfers }: PreviewSummary): string =>
  [
    dups > 0 && `${counted(dups, 'repetido (desmarcado)', 'repetidos (desmarcados)')}.`,
    matched > 0 && `${counted(matched, 'ligado')} a recebimentos/contas.`,
    transfers > 0 && `${counted(transfers, 'transferência')} entre suas contas.`,
  ]
    .filter(Boolean)
    .join(' ');

/** What came in, and how much of what was marked had come or been typed meanwhile. */
export function importedText(marked: readonly PreviewLine[], { count, keys }: ImportBatch): string {
  const written = new Set(keys);
  const there = marked.filter(({ row, include }) => include && !written.has(row.key)).length;
  const left = there > 0 && `${there} já ${there === 1 ? 'estava' : 'estavam'} no app.`;
  return [`${counted(count, 'lançamento importado', 'lançamentos importados')}.`, left]
    .filter(Boolean)
    .join(' ');
}

/** What the person says that a line is. */
export interface Correction {
  isTransfer: boolean;
  category: string;
  scope: Scope;
}

export const correctionOf = ({ type, category, scope }: PreviewLine): Correction => ({
  isTransfer: type === 'transferencia',
  category,
  scope,
});

/** A line that was corrected is one to import. */
export function corrected(line: PreviewLine, correction: Correction): PreviewLine {
  const { isTransfer, category, scope } = correction;
  // A transfer settles nothing else, and what is none leaves the other account alone. Who says that the money was for
  // something else says that it pays no client's debt.
  const isAsFound = isTransfer === (line.match?.kind === 'transfer');
  const isOther = line.match?.pays && (category !== line.category || scope !== line.scope);
  const match = isAsFound && !isOther ? line.match : null;
  const kept = { ...line, match, scope, include: true, unsure: match && line.unsure };
  if (isTransfer) return { ...kept, type: 'transferencia', category: TRANSFER };
  return {
    ...kept,
    type: line.row.amount > 0 ? 'receita' : 'despesa',
    category: category === TRANSFER ? OTHERS : category,
  };
}
