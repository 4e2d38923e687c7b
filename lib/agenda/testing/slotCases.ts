import cases from '../slots.cases.json';

/** A Monday whose free times the app and the backend have to agree on. */
interface SlotCase {
  name: string;
  booked?: { date?: string; time: string; minutes?: number; status?: string }[];
  /** Of Mondays, if `day` names no other weekday; `booked` is the day of a single place. */
  classes?: { time: string; day?: number; members?: string[]; booked?: string }[];
  /** Who works there too. */
  team?: string[];
  /** Whose times: the professional's when absent. */
  member?: string;
  rotation?: { away: (string | null)[]; awayDate: string };
  /** Those of a new business when absent. */
  hours?: [string, string][];
  minutes?: number;
  step?: number;
  timeOff?: { start: string; end: string }[];
  notBefore?: string;
  open: string[];
}

export const slotCases = cases as SlotCase[];

/** The classes of a case, as both sides keep them. */
export const classesOf = ({ classes = [] }: Pick<SlotCase, 'classes'>) => ({
  groups: classes.map(({ time, day = 1, members = [] }, id) => ({
    id: `${id}`,
    name: 'Yoga',
    time,
    days: [day],
    members,
  })),
  bookings: classes.flatMap(({ booked }, id) =>
    booked ? { groupId: `${id}`, date: booked, status: 'confirmado' as const } : [],
  ),
});
