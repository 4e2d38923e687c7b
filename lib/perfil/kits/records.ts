import type { ProfessionKind } from '../professions';
import type { BookingSettings, Service } from '../records';

import type { ShortcutId } from './shortcuts';

/** What a trade starts with. A kit is offered, never forced, and replaces nothing that a person wrote. */
export interface ProfessionKit {
  kind: ProfessionKind;
  label: string;
  emoji: string;
  /** Advice of one or two sentences. */
  tip: string;
  booking: KitBooking;
  services: KitService[];

  /** Message texts, under the names of their templates. Empty where the kit has none. */
  velmora: string;
  sumido: string;
  aniversario: string;
  boasvindas: string;
  marco: string;

  /** The home screen's order of shortcuts. */
  shortcuts: ShortcutId[];
  /** The trade's own block in the menu. */
  highlights: ShortcutId[];
}

export type KitService = Required<Pick<Service, 'name' | 'price' | 'durationMin' | 'frequencyDays'>>;

export type KitBooking = Pick<BookingSettings, 'step' | 'noticeHours' | 'daysAhead'> &
  Partial<Pick<BookingSettings, 'queueEnabled'>>;
