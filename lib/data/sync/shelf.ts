import type { Stamped } from '@/lib/data/records';

import type { Here, Outgoing } from './unsent';

/** Where this device keeps the records of one kind. */
export interface Shelf<T extends Stamped> {
  /** What the backend does not have. */
  unsent(): Promise<Outgoing<T>[]>;
  /**
   * Puts in the place of each record what `next` makes of it as it is at that moment; the same object leaves it alone.
   * Ends when the device has kept it all, and gives how many records have changed.
   */
  update(ids: string[], next: (here: Here<T>, id: string) => Here<T>): Promise<number>;
  /** The backend's versions that this device knows, of these or of all records, deleted ones too; 0 or less for none. */
  versions(ids?: string[]): Promise<{ id: string; at: number; deleted: boolean }[]>;
}
