import type { Day, Time } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';
import type { Link } from '@/lib/home/address';
import type { MarketingContext, MarketingIdea } from '@/lib/perfil/marketing/records';
import type { ProfessionKind } from '@/lib/perfil/professions';
import type { Due } from '@/lib/pessoal/invoicesToPay';
import type { MonthSummary } from '@/lib/pessoal/monthSummary';
import type { FinAccount, FinBill, FinCard, FinBudget, FinGoal, FinTransaction } from '@/lib/pessoal/records';
import type { WorkArea } from '@/lib/theme/areas';
import type { IconName } from '@/lib/theme/icons';

// Amounts are in reais.

/** How good the news is. */
export type Tone = 'good' | 'warn' | 'bad' | 'info';

/** Whose matter it is: the household's or the business's. */
export type LifeArea = 'casa' | 'negocio';

export type HealthLevel = 'ótima' | 'boa' | 'atenção' | 'crítica';

/** All that the figures, the list of today and the answers are made from. */
export interface LifeInput {
  today: Day;
  /** With the archived accounts, and below with the inactive bills. */
  accounts: readonly FinAccount[];
  txs: readonly FinTransaction[];
  bills: readonly FinBill[];
  cards: readonly FinCard[];
  budgets: readonly FinBudget[];
  goals: readonly FinGoal[];
  /** Works with services or with a shop. */
  business: boolean;
  /** Of the services; null without them. */
  health: BusinessHealth | null;
  /** What clients owe, and how many of them. */
  receivable: number;
  receivableCount: number;
  /** How many stand in the list of whom to call today, and the best of them, first things first. */
  toCall: number;
  contacts: ContactTip[];
  /** Still to happen, and whether others are done. */
  apptsToday: number;
  hasWorked: boolean;
  freeSlot: SlotTip | null;
  /** The day on which the cash is expected to be lowest, if below zero. */
  flowMin: { date: Day; balance: number } | null;
  /** What was spent this month, the largest category first: for the answers alone. */
  topExpense?: CategoryTrend[];
}

/** How the month stands. */
export interface LifeNumbers {
  month: Month;
  /** On all accounts in use. */
  balance: number;
  /** Put aside for emergencies, and how many months of usual expenses that is. */
  reserve: number;
  reserveMonths: number | null;
  avgExpense: number;
  avgIncome: number;
  /** This month of the household. */
  cur: MonthSummary;
  /** The oldest first. */
  overdue: Due[];
  /** Due until the end of the month, the overdue ones too. */
  restOfMonth: FinBill[];
  /** What these bills take, each time they are due, and the invoices of so many cards. */
  billsLeft: number;
  invoicesLeft: number;
  /** The same for the first days of the next month, to be thought of in the last ones of this; null for nothing. */
  nextBills: { until: Day; amount: number; invoices: number } | null;
  /** What the goals still need this month. */
  goalsNeed: number;
  /** The balance after the bills; below zero when it does not cover them. */
  free: number;
  /** What can be spent until the end of the month, after bills and goals. */
  perWeek: number;
  perDay: number;
  /** The same without what lies in savings and investments; null where there are none, or nothing else. */
  perWeekUnsaved: number | null;
  /** Until the end of the month, today and this week included. */
  daysLeft: number;
  weeksLeft: number;
  /** The part of the income that was left over in the latest month with movement. */
  savingsRate: number | null;
}

export type LifeItemId =
  | 'atrasadas'
  | 'vencendo'
  | 'orcamento'
  | 'fluxo'
  | 'casa-setup'
  | 'sobra'
  | 'receber'
  | 'velmora'
  | 'agenda'
  | 'vago'
  | 'negocio-alerta'
  | 'meta';

/** One thing to know or to do today. */
export interface LifeItem {
  id: LifeItemId;
  tone: Tone;
  icon: IconName;
  area: LifeArea;
  title: string;
  text: string;
  /** Where to act on it. */
  href: Link;
}

/** How the money stands, household and business together. Scores go from 0 to 100. */
export interface LifeHealth {
  /** Null while there is nothing to judge by, like `level`. */
  score: number | null;
  level: HealthLevel | null;
  /** The lowest score first. */
  parts: HealthPart[];
  /** At most three. */
  tips: string[];
  casa: number | null;
  negocio: number | null;
}

export interface HealthPart {
  key: string;
  label: string;
  score: number;
  detail: string;
  href: Link;
  area: LifeArea;
}

/** How the services go. */
export interface BusinessHealth {
  /** From 0 to 100; 0 without parts, which is then nothing to show. */
  score: number;
  level: HealthLevel;
  parts: { key: BusinessPartKey; label: string; score: number; detail: string }[];
  alerts: string[];
  /** Earned this month until today, and in the same days of the month before. */
  mtd: number;
  prevMtd: number;
  /** The change between them as a fraction; null with nothing to compare. */
  delta: number | null;
}

export type BusinessPartKey = 'faturamento' | 'velmora' | 'faltas' | 'meta';

/** A client worth calling today. */
export interface ContactTip {
  clientId: string;
  name: string;
  phone: string;
  reason: string;
  score: number;
}

/** The free time that fits the agenda best, today or tomorrow. */
export interface SlotTip {
  date: Day;
  time: Time;
}

/** A service that could cost more. */
export interface PriceTip {
  service: string;
  current: number;
  suggested: number;
  reason: string;
}

/** What was spent on a category in a month, and in the month before: 0 for nothing. */
export interface CategoryTrend {
  category: string;
  total: number;
  prev: number;
}

export interface LifeAnswer {
  id: 'gastar' | 'pagar' | 'orcamento' | 'meta' | 'negocio';
  /** The question. */
  q: string;
  tone: Tone;
  /** The answer, and where its button leads. */
  a: string;
  href: Link;
  cta: string;
}

export type Answer = Omit<LifeAnswer, 'id' | 'q'>;
export type AnswerOf = (input: LifeInput, numbers: LifeNumbers) => Answer;

/** An item before it has its place: the lowest priority comes first. */
export type Candidate = Omit<LifeItem, 'area'> & { priority: number };

/** The day of a person who works for themselves, at a glance. */
export interface Life {
  input: LifeInput;
  numbers: LifeNumbers;
  /** What matters today, the most urgent first: six at most. */
  today: LifeItem[];
  health: LifeHealth;
  answers: LifeAnswer[];
  /** What to post this week: four at most. */
  ideas: MarketingIdea[];
  mk: MarketingContext;
  kind: ProfessionKind;
  business: boolean;
  areas: readonly WorkArea[];
}
