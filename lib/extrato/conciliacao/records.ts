import type { AllLists } from '@/lib/data/stores';
import type { Day } from '@/lib/format/dates';
import type { Payment } from '@/lib/negocio/receber/settle';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';

import type { StatementLine } from '../records';

/** A line as the person sees it before it is written. */
export interface PreviewLine {
  /** Its place in the statement, from 0. */
  i: number;
  row: StatementLine;
  /** Of the entry that it becomes. Made with the preview, in steps: writing thousands is one moment. */
  uuid: string;
  type: FinTransaction['type'];
  category: string;
  scope: Scope;
  tag?: GuessTag | null;
  /** Imported before, or like an entry that was typed. */
  dup?: 'repetido' | 'parecido' | null;
  /** The entry that it is like: that one settles no other line. */
  like?: FinTransaction;
  include: boolean;
  match?: MatchLink | null;
  /** Whether it is what was marked as received, the person says for all such lines at once. */
  unsure?: Unsure | null;
  /** Whether the person has answered what the preview asks of such lines. */
  isAnswered?: boolean;
  /** The person's rule that gave the category. */
  ruleId?: string | null;
}

/** "till" is cash that sales have brought, and that lay in no wallet. */
export type GuessTag =
  'transfer' | 'till' | 'card_payment' | 'das' | 'fee' | 'payout' | 'salary' | 'pix_in' | 'pix_out';

/** The record that a line settles. */
export interface MatchLink {
  /** "paid" is an entry that was noted before its line came, "expense" one of the business. */
  kind: 'transfer' | 'appt' | 'sale' | 'package' | 'gift' | 'club' | 'payout' | 'bill' | 'paid' | 'expense';
  /** Of the records; a month of the club is "id:2027-03". */
  ids: string[];
  /** The links of all that a line shows, where several things were noted already: none of them says so itself. */
  shows?: string[];
  /** What the line pays, where that is money of the business: nothing, where it was noted already. */
  pays?: Payment[];
  /** The places of the lines that pay it only together. */
  together?: number[];
  label: string;
}

/** A link that only amount and day speak for, and what the line is with it and without it. */
export interface Unsure {
  match: MatchLink;
  becomes: Partial<PreviewLine>;
  otherwise: Pick<PreviewLine, 'type' | 'category' | 'scope'>;
}

/** All that the preview and the import look at. */
export interface ImportContext
  extends
    Pick<AllLists, 'clients' | 'packages' | 'gifts' | 'club' | 'sales' | 'expenses'>,
    Pick<AllLists, 'accounts' | 'bills' | 'cards' | 'cardSales' | 'rules'> {
  /** None for a card invoice. */
  accountId?: string | null;
  cardId?: string | null;
  /** When the card's invoice is due, where the file says it. */
  due?: Day | null;
  scope: Scope;
  today: Day;
  txs: AllLists['txs'];
  /** Keys of all lines that were imported into this account or card, and not undone. */
  knownKeys: ReadonlySet<string>;
  /** Names by which the bank calls the person. */
  ownNames: readonly string[];
  /** The person's own name, as their Pix has it. */
  holder?: string | null;
  appointments: AllLists['appointments'];
}
