import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { OTHERS } from '@/lib/pessoal/categories';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';

import type { PreviewSummary } from './conciliacao/previewTotals';
import type { PreviewLine } from './conciliacao/records';
import { TRANSFER } from './conciliacao/words/guess';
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

/** What was recognised, each in a few words: first what stays out, then what changes something that is there. */
export function aboutPreview({ dups, like, matched, noted, transfers }: PreviewSummary): string[] {
  const texts: [count: number, one: string, many: string][] = [
    [dups - like, 'repetido (desmarcado).', 'repetidos (desmarcados).'],
    [like, 'parecido com um lançamento (desmarcado).', 'parecidos com lançamentos (desmarcados).'],
    [
      noted,
      'já lançado: valor e conta passam a ser os do banco.',
      'já lançados: valor e conta passam a ser os do banco.',
    ],
    [matched - noted, 'ligado a recebimentos/contas.', 'ligados a recebimentos/contas.'],
    [transfers, 'transferência entre suas contas.', 'transferências entre suas contas.'],
  ];
  return texts.flatMap(([count, one, many]) => (count > 0 ? counted(count, one, many) : []));
}

/** Tells of a pró-labore that was typed at an account into which it never came. */
export const unseenText = ({ description, amount, date }: FinTransaction, place: string): string =>
  `${description} de ${brl(amount)} (${fmtShort(date)}) não entrou em ${place}: continua como entrada, sem conta.`;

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
