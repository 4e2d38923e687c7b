import cases from '../slots.cases.json';

/** A Monday whose free times the app and the backend have to agree on. */
interface SlotCase {
  name: string;
  booked?: { date?: string; time: string; minutes?: number; status?: string }[];
  /** Those of a new business when absent. */
  hours?: [string, string][];
  minutes?: number;
  step?: number;
  timeOff?: { start: string; end: string }[];
  notBefore?: string;
  open: string[];
}

export const slotCases = cases as SlotCase[];
