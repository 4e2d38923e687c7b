import type { Day } from '@/lib/format/dates';

import { needsFollowUp } from './followUp';
import { followUpLabel, type ReturnInfo } from './returnInfo';

/** What the client book says beside a name; null for a client who was never here and isn't booked. */
export function clientBadge(
  info: ReturnInfo,
  today: Day,
): { label: string; tone: 'accent' | 'danger' | 'warn' | 'muted' } | null {
  if (info.hasFuture) return { label: 'Agendado', tone: 'accent' };
  if (info.daysLeft === undefined) return null;
  const label = followUpLabel(info);
  if (!needsFollowUp(info, today)) return { label, tone: 'muted' };
  return { label, tone: info.daysLeft < 0 ? 'danger' : 'warn' };
}
