import type { Reminder } from '@/lib/agenda/lembretes/records';
import type { SavedSegment } from '@/lib/clientes/campanhas/savedSegments';
import type { Package } from '@/lib/clientes/pacotes/records';
import type { MediaItem } from '@/lib/data/media/records';
import type { Appointment, Client } from '@/lib/data/records';
import type { Comanda } from '@/lib/loja/comandas';
import type { Cart } from '@/lib/loja/till';
import type { Expense } from '@/lib/negocio/records';
import type { Profile } from '@/lib/perfil/records';

import type { Place } from './outline';

/** An attachment with what is in it, as a data URI, or with the place of that. Without it where no device had it. */
export type WholeMedia = MediaItem & { data?: string | Place };

/** What is no list of records, by its name in the backup. `checkBackup` looks at it, too. */
export interface KeptApart {
  profile: Partial<Profile>;
  // The others only this device has.
  reminders: Reminder[];
  comandas: Comanda[];
  carrinho: Cart;
  campaign_segments: SavedSegment[];
}

/** All that an account keeps, as one JSON document. */
export interface BackupFile extends Pick<KeptApart, 'profile'> {
  app: 'velmora';
  version: number;
  /** ISO 8601, in UTC. */
  exportedAt: string;
  clients: Client[];
  appointments: Appointment[];
  media?: WholeMedia[];
  expenses?: Expense[];
  packages?: Package[];
  /** All other lists and settings, by their keys. */
  stores?: Record<string, unknown>;
  /** How long each list is. The copy in the cloud has none. */
  counts?: Record<string, number>;
}

/** "merge" adds, and the later change wins; "replace" makes everything as it is in the backup. */
export type RestoreMode = 'merge' | 'replace';
