import { fmtMoment } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';

import { bankName } from './leitura/banks';
import type { ImportBatch } from './records';
import { providerName } from './vendas/providers';

/** The bank of a file, else its format; of sales, who runs the card machine. */
export const sourceOf = ({ kind, source }: ImportBatch): string =>
  kind === 'vendas' ? providerName(source) : (bankName(source) ?? source?.split(' ')[0]?.toUpperCase() ?? '');

/** When a file came in, from where, and how much was in it. */
export function aboutBatch(batch: ImportBatch, account: string | undefined): string {
  const { kind, count, createdAt } = batch;
  const lines = counted(count, kind === 'vendas' ? 'venda' : 'lançamento');
  return [fmtMoment(new Date(createdAt)), sourceOf(batch), account, lines].filter(Boolean).join(' · ');
}

/** What is lost with a file that is taken back. */
export const undoText = ({ kind }: ImportBatch): string =>
  `Desfazer apaga os lançamentos${kind === 'vendas' ? ', as vendas e as taxas' : ''} criados por este arquivo e volta atendimentos, vendas fiado e contas ligadas ao estado anterior.`;
