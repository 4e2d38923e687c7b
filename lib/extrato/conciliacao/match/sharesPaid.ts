import type { WhatFollows } from '@/lib/consequences/records';
import { fmtShort } from '@/lib/format/dates';
import type { FinTransaction } from '@/lib/pessoal/records';

import { lineOf } from './lineOf';
import { shareLinks } from './shareLinks';

/**
 * One phone has noted what somebody owes of a bill, or that it came, and the other, not knowing, has imported their Pix. The
 * line names them, so both are one: the part, which stays whatever becomes of the import.
 */
export function sharesPaid(
  typed: readonly FinTransaction[],
  lines: readonly FinTransaction[],
): Required<WhatFollows> {
  const find = shareLinks({ txs: typed });
  const paidBy = new Map<string, FinTransaction>();
  for (const line of lines) {
    find(lineOf(line), ({ ids: [id = ''] }, { sign }) => {
      const isFree = !paidBy.has(id) && ![...paidBy.values()].includes(line);
      if (isFree && sign === 'part of a bill, by the name of who owes it') paidBy.set(id, line);
    });
  }
  const paid = typed.flatMap((share) => {
    const line = paidBy.get(share.id);
    return line ? { share, line } : [];
  });
  return {
    changes: {
      txs: paid.map(({ share, line: { date, accountId } }) => ({ ...share, date, accountId, paid: true })),
    },
    gone: paid.map(({ line }) => line),
    told: paid.map(({ share: { id, description }, line }) => ({
      area: 'pessoal',
      about: id,
      text: `${description}: já estava no extrato, em ${fmtShort(line.date)}.`,
    })),
  };
}
