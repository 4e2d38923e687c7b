import type { MatchLink, PreviewLine } from '../records';

import type { Nearness } from './order';

/** What a line may settle: a record, or several that are paid in one sum. */
export interface Target extends Pick<MatchLink, 'kind' | 'ids' | 'shows' | 'pays'> {
  /** What no second line can settle, if not the records themselves. */
  slots?: readonly string[];
  label(line: PreviewLine): string;
  /** Whether only amount and day speak for it: then the person is asked. */
  isUnsure?: boolean;
  /** What the line is then. */
  becomes: Partial<PreviewLine>;
}

type Offer = (target: Target, near: Nearness) => void;

/** Offers the records of one kind that a line may settle. */
export type Finder = (line: PreviewLine, offer: Offer) => void;
/** The same also of a line that has been imported already. */
export type Finds = (line: Pick<PreviewLine, 'row' | 'type' | 'category' | 'dup'>, offer: Offer) => void;
