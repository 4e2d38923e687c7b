import type { Day, Time } from '@/lib/format/dates';

/** Something that the professional wants to be told of. It stays on this device. */
export interface Reminder {
  id: string;
  text: string;
  date: Day;
  time: Time;
  done: boolean;
  /** When its time was seen to have come. */
  firedAt: number | null;
  createdAt: number;
}

export type NewReminder = Pick<Reminder, 'text' | 'date' | 'time'>;
