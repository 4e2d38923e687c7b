import type { NewReminder } from '@/lib/agenda/lembretes/records';
import type { OwnClasses } from '@/lib/agenda/turmas/ownClasses';
import type { Client } from '@/lib/data/records';
import type { AllLists } from '@/lib/data/stores';
import type { Day, Time } from '@/lib/format/dates';
import type { Link } from '@/lib/home/address';
import type { Tone } from '@/lib/life/records';
import type { Profile } from '@/lib/perfil/records';
import type { FinSettings, Scope } from '@/lib/pessoal/records';
import type { WorkArea } from '@/lib/theme/areas';

/** All that an answer may be taken from. It never leaves the device. */
export interface AssistantContext
  extends
    Pick<AllLists, 'accounts' | 'txs' | 'bills' | 'budgets' | 'goals'>,
    Pick<AllLists, 'clients' | 'products' | 'moves' | 'sales' | 'expenses'>,
    // Who sells nothing ahead, has no card and works alone may leave them out.
    Partial<Pick<AllLists, 'packages' | 'gifts' | 'club' | 'cards' | 'team' | 'quotes'>> {
  today: Day;
  now?: Time;
  areas: readonly WorkArea[];
  /** Those that would ask for a PIN now: nothing is told of them. */
  locked?: readonly WorkArea[];
  /** Of a MEI; without them, the usual ones count. */
  settings?: FinSettings | null;
  appts: AllLists['appointments'];
  /** Absent where none are given. */
  classes?: OwnClasses;
  /** What the business wants to earn in a month. */
  monthlyGoal: number | null;
  /** Says which times are free to be booked; without it, the usual hours count. */
  profile?: Pick<Profile, 'services' | 'booking' | 'timeOff'>;
}

/** The days that a question is about, both included. */
export interface QueryPeriod {
  from: Day;
  to: Day;
  /** As an answer says it: "na semana passada". */
  label: string;
  key: string;
}

/** A question, as the rules of the intents look at it. */
export interface AssistantQuery {
  /** Without accents and signs. */
  text: string;
  /** Its words as concepts: "grana" is "dinheiro". */
  c: readonly string[];
  /** Its words with slips of the keyboard mended. */
  s: string;
  d: AssistantContext;
  p: QueryPeriod;
  /** The clients it may speak of: several, when they share the name that was said. */
  who: readonly Client[];
}

export interface AssistantReply {
  q: string;
  a: string;
  tone: Tone;
  href?: Link;
  cta?: string;
  /** What to ask next, where it isn't what the intent proposes. */
  next?: string[];
}

/** One kind of question that has an answer. */
export interface AssistantIntent {
  id: string;
  /** How one would ask it. */
  title: string;
  /** Where it is offered: always, where there is a business, or in one area. */
  area?: 'casa' | 'negocio' | 'servicos' | 'loja';
  /** It is about one client, who must be clear. */
  ofClient?: true;
  /** How well the question fits. */
  score: (query: AssistantQuery) => number;
  answer: (query: AssistantQuery) => AssistantReply;
  next: string[];
}

export interface AssistantAnswer extends Omit<AssistantReply, 'next'> {
  id: string;
  next: string[];
  launch?: LaunchCommand;
  reminder?: NewReminder;
}

/** What money went by. Without an id it is still to be chosen: somebody has two cards. */
export interface MoneySource {
  kind: 'account' | 'card';
  id?: string;
}

/** "gastei 30 no mercado" */
export interface LaunchCommand {
  kind: 'lancar';
  type: 'despesa' | 'receita';
  amount: number;
  category: string;
  description: string;
  scope: Scope;
  /** Who paid, or is to pay. */
  clientId?: string;
  /** All who have the name that was said, when there are several. */
  among?: readonly Client[];
  /** Who has nearly the name that was said: "Rosane" may be Rosana, or a stranger. */
  nearlyId?: string;
  /** Sold, but not paid: no money came in. */
  onCredit?: true;
  /** Where the sentence says it. */
  source?: MoneySource;
  /** "Em 3x": an invoice asks for a third. */
  parts?: number;
  /** Absent for today. */
  date?: Day;
  /** The sentence as it was typed or heard, and the part of it that tells of this, where it tells of more. */
  text: string;
  part?: string;
}
