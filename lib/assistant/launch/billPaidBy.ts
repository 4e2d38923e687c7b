import { norm } from '@/lib/fala/words/norm';
import { billsDue } from '@/lib/pessoal/bills';
import type { FinBill } from '@/lib/pessoal/records';

import { findNamed } from '../language/findNamed';
import type { AssistantContext, LaunchCommand } from '../records';

/** Whoever pays earlier than this speaks of the month before. */
const AHEAD = 15;

/**
 * "Paguei 180 da luz" pays the bill that waits, whatever it came to this time. One that is shared is paid on its own
 * screen, which also notes what the others owe.
 */
export function billPaidBy(
  { type, text }: LaunchCommand,
  { bills, today }: AssistantContext,
): FinBill | undefined {
  if (type !== 'despesa' || !/\bpag(uei|amos|o|ar)\b/.test(norm(text))) return undefined;
  const due = billsDue(bills, today, AHEAD).filter(({ split }) => !split?.length);
  return findNamed(due, ({ name }) => name, text) ?? undefined;
}
