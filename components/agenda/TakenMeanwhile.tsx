import { visitsDuring } from '@/lib/agenda/horarios/conflicts';
import { useTeam } from '@/lib/agenda/useTeam';
import type { Appointment } from '@/lib/data/records';
import { useAgenda } from '@/lib/data/records/DataProvider';

import { Conflicts } from './form/ConflictWarning';

/** Says, before a request is accepted, who was given its time since it was sent. */
export function TakenMeanwhile({ request }: { request: Appointment }) {
  const { appointments } = useAgenda();
  const team = useTeam();
  return (
    <Conflicts visits={visitsDuring(appointments, request, team)}>
      Você ainda pode confirmar se quiser.
    </Conflicts>
  );
}
