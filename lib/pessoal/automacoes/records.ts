import type { Stamped } from '@/lib/data/records';

import type { Scope } from '../records';

/** Which notices a person wants. The backend reads them too: it sends those that come while the app is closed. */
export interface AutomationSettings extends Stamped {
  /** The summary of the day, at a full hour. */
  dailyEnabled: boolean;
  dailyHour: number;
  weeklyEnabled: boolean;
  stockPush: boolean;
  birthdayPush: boolean;
  returnPush: boolean;
  invitePush: boolean;
  /** Day of the month on which to remind of the pro-labore; null for never. */
  prolaboreDay: number | null;
}

/** Earlier rules count first; one that is saved again goes to the end. */
export interface AutoRule extends Stamped {
  /** "categoria" sets what an entry is by its description; "guardar" puts a part of each income into a goal. */
  kind: 'categoria' | 'guardar';
  /** What the description has to contain. */
  match?: string | null;
  /** What the entry becomes; of "guardar", the only incomes that count. */
  category?: string | null;
  scope?: Scope | null;
  goalId?: string | null;
  /** 0 to 100. */
  pct?: number | null;
  /** False while it is paused. */
  enabled: boolean;
}
