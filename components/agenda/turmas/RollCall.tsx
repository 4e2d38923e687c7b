/*
 * Takes attendance for the next session of a class, with one chip per weekly member. Presence is
 * read from the group's `attendance` under the session's date, and a tap sends that date and the
 * client's id to `mark`.
 */
import { Chip, Row } from '@/components/ui';
import { nextSessions } from '@/lib/agenda/turmas/classes';
import type { ClassGroup } from '@/lib/agenda/turmas/records';
import { useEnrolment } from '@/lib/agenda/turmas/useEnrolment';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { fmtLong } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { useToday } from '@/lib/format/useNow';

import { Heading } from './Heading';

/** Who is there, on the next day of the class. */
export function RollCall({ group }: { group: ClassGroup }) {
  const { nameOf } = useAgenda();
  const { mark } = useEnrolment(group.id);
  // The first of at most one session, counted from today; it is undefined if none is found, and
  // then nothing is drawn.
  const [day] = nextSessions(group, useToday(), 1);
  if (!day || group.members.length === 0) return null;
  return (
    <>
      <Heading>{`Chamada · ${fmtLong(day)}`}</Heading>
      <Row>
        {group.members.map((id) => {
          const name = nameOf(id);
          // A date nobody has been marked on has no entry, which counts as absent.
          const isHere = group.attendance[day]?.includes(id) ?? false;
          return (
            <Chip
              key={id}
              label={`${isHere ? '✓ ' : ''}${firstName(name)}`}
              accessibilityLabel={`${name} presente`}
              selected={isHere}
              onPress={() => mark(day, id)}
            />
          );
        })}
      </Row>
    </>
  );
}
