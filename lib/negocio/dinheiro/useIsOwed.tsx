import { useCallback } from 'react';

import { isOwed } from '@/lib/cobrancas/noShowFee';
import type { Appointment } from '@/lib/data/records';

import { toBeCovered } from './expectedIn';
import { ofClient } from './ofClient';
import type { MoneyRecords } from './records';
import { useSums } from './useSums';

/** Whether the client can be asked to pay for a visit: not when a package or the club will. */
export function useIsOwed(visit: Appointment): boolean {
  const { id, clientId } = visit;
  const isCovered = useSums(
    useCallback((records: MoneyRecords) => toBeCovered(ofClient(records, clientId)).has(id), [id, clientId]),
  );
  return isCovered === false && isOwed(visit);
}
