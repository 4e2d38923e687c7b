import type { AllLists } from '@/lib/data/stores';
import type { Day } from '@/lib/format/dates';
import type { Link } from '@/lib/home/address';
import type { Tone } from '@/lib/life/records';
import type { Service, TimeOffPeriod, WorkingHours } from '@/lib/perfil/records';
import type { WorkArea } from '@/lib/theme/areas';

/** All that there is to observe. */
export interface InsightInput extends Pick<
  AllLists,
  'clients' | 'products' | 'moves' | 'sales' | 'txs' | 'budgets' | 'accounts' | 'bills' | 'goals'
> {
  today: Day;
  appts: AllLists['appointments'];
  services: readonly Service[];
  hours: WorkingHours;
  timeOff?: readonly TimeOffPeriod[];
  members?: AllLists['team'];
}

/** Something that the records show, and where to act on it. */
export interface InsightCard {
  /** Only once in a list. */
  id: string;
  /** Whose screens show it. */
  area: WorkArea;
  /** Another area whose money it tells of. */
  tellsOf?: WorkArea;
  tone: Tone;
  title: string;
  text: string;
  href: Link;
  /** The highest comes first. */
  score: number;
}
