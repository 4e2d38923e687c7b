import type { ImportContext, PreviewLine } from '../records';

import type { Target } from './finder';
import type { Sign } from './order';
import type { Payable } from './payableOf';
import type { People } from './payers';

/** What the steps of matching share. Each looks at the lines and the records that those before it have left. */
export interface Matching {
  lines: PreviewLine[];
  context: ImportContext;
  people: People;
  /** What clients owe, and what was noted of them without a line that shows it. */
  payables: readonly Payable[];
  /** The slots of what has got its line: see `Target`. */
  taken: Set<string>;
  /** Lets touches and drawing through. */
  breath: () => Promise<void>;
  /** Whether a line may settle that, by what speaks for it; a part of a debt is paid by name alone. */
  admits(target: Pick<Target, 'kind' | 'ids' | 'pays'>, sign?: Sign): boolean;
}
