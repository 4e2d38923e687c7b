import { useMemo } from 'react';

import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';

/** A visit as it is now; undefined when there is none with this id, or no id. */
export function useVisit(id: string | null | undefined): Appointment | undefined {
  const { appointments } = useData();
  return useMemo(() => (id ? appointments.find((visit) => visit.id === id) : undefined), [appointments, id]);
}
