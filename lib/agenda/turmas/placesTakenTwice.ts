/*
 * Compares each class group with its earlier state and moves the members that `tooMany` picks to
 * the end of `wait`. The same pairs of group and late ids feed both the changes and the messages,
 * so nobody is moved without being told.
 */
import type { Rule } from '@/lib/consequences/records';
import { roomIn, tooMany } from '@/lib/consequences/tooMany';

/** One place was left, and two phones gave it away: who came first keeps it, the other waits. */
export const placesTakenTwice: Rule = ({ nameOf }, { classGroups }) => {
  const changed = classGroups.flatMap(({ now, was }) => {
    if (!now || !was) return [];
    const places = roomIn(now, classGroups, ({ capacity }) => capacity);
    // The test marks ids that weren't in the earlier list, so newcomers can be told from those who
    // already had a place.
    const late = tooMany(now.members, places, (id) => !was.members.includes(id));
    return late.length > 0 ? { group: now, late } : [];
  });
  return {
    changes: {
      classGroups: changed.map(({ group, late }) => ({
        ...group,
        members: group.members.filter((id) => !late.includes(id)),
        wait: [...group.wait, ...late],
      })),
    },
    told: changed.flatMap(({ group, late }) =>
      late.map((id) => ({
        text: `A turma ${group.name} já estava cheia: ${nameOf(id)} entrou na lista de espera.`,
      })),
    ),
  };
};
