import type { Stamped } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { Scope } from '@/lib/pessoal/records';

/** A way that was driven. */
export interface Trip extends Stamped {
  date: Day;
  origin?: string | null;
  destination?: string | null;
  /** With one decimal. */
  km: number;
  /** What the odometer said, when the distance was read from it: both or none. */
  odoStart?: number | null;
  odoEnd?: number | null;
  purpose?: string | null;
  scope: Scope;
  /** In reais; 0 when none was given. */
  costPerKm: number;
  /** The visit that it belongs to. Nothing sets it yet. */
  appointmentId?: string | null;
}
