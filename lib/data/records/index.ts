import type { Day, Time } from '@/lib/format/dates';
import type { Parts } from '@/lib/negocio/dinheiro/parts';

export const STATUSES = ['Agendado', 'Confirmado', 'Realizado', 'Cancelado', 'No-show'] as const;
export type Status = (typeof STATUSES)[number];

/** What a person reads; records keep the status itself. */
export const STATUS_LABEL: Record<Status, string> = {
  Agendado: 'Agendado',
  Confirmado: 'Confirmado',
  Realizado: 'Concluído',
  Cancelado: 'Cancelado',
  'No-show': 'Faltou',
};

export type Payment = 'Pendente' | 'Pago';

/** What every record has. Times are milliseconds; how two devices come together is in docs/sync.md. */
export interface Stamped {
  id: string;
  createdAt: number;
  updatedAt: number;
}

/** What a record says, without id and times. */
export type Content<T extends Stamped> = T extends Stamped ? Omit<T, keyof Stamped> : never;

export interface Client extends Stamped {
  name: string;
  /** As typed; compared by its digits. */
  phone: string;
  /** The usual service and what it costs, in reais. */
  service: string;
  avgValue: number;
  /** Days until the client is expected again. */
  frequencyDays: number;
  notes: string;
  /** Belongs to the demonstration data. */
  sample?: boolean;
  /** MM-DD, or AAAA-MM-DD when the year is known. */
  birthday?: string | null;
  email?: string | null;
  /** "app", "contacts" or "import" when made here. */
  source?: string | null;
  intake?: ClientIntake | null;
  loyaltyRedeemed?: number;
  referralCode?: string | null;
  /** The client who referred this one; set by the backend. */
  referredBy?: string | null;
  referralRewards?: ReferralReward[];
  depositWaived?: boolean;
  /** Set by the backend when the client unsubscribes. */
  emailOptOut?: boolean;
  formAnswers?: FormAnswer[];
  specialDates?: SpecialDate[];
  returnContactedAt?: number | null;
  returnSnoozeUntil?: Day | null;
  returnLog?: ReturnLogEntry[];
  inviteLog?: InviteLogEntry[];
}

export interface Appointment extends Stamped {
  clientId: string;
  date: Day;
  time: Time;
  /** Several services are one text. */
  service: string;
  value: number;
  status: Status;
  payment: Payment;
  /** What came in for it, beside its deposit and a gift card. */
  parts?: Parts;
  sample?: boolean;
  /** 60 when absent. */
  durationMin?: number;
  source?: 'app' | 'online';
  /** An online request that waits for the professional. */
  pendingApproval?: boolean;
  /** The name as it was typed with an online booking. */
  bookedAs?: string | null;
  /** Opens the client's confirmation page; made by the backend. */
  confirmToken?: string;
  clientResponse?: 'confirmado' | 'cancelado' | 'remarcar' | null;
  clientMessage?: string | null;
  respondedAt?: string | null;
  clientNote?: string | null;
  acceptedPolicyAt?: string | null;
  packageId?: string | null;
  coupon?: string | null;
  discount?: number;
  memberId?: string | null;
  /** Charged for a missed visit, whose value it then is. */
  noShowFee?: number | null;
  priceBeforeFee?: number | null;
  deposit?: number | null;
  depositStatus?: 'pendente' | 'informado' | 'pago' | 'devolvido' | null;
  depositReportedAt?: string | null;
  giftCardId?: string | null;
  giftAmount?: number | null;
  clubMemberId?: string | null;
  videoUrl?: string | null;
  checkedInAt?: string | null;
  /** 0 takes the start back. */
  startedAt?: number;
  rating?: number | null;
  ratingComment?: string | null;
  ratedAt?: string | null;
  nps?: number | null;
  surveyAnswer?: string | null;
  ratingPublic?: boolean;
  ratingHidden?: boolean;
}

export type ClientIntake = {
  /** By question. */
  answers: Record<string, string>;
  /** SVG path of the drawing. */
  signature: string;
  signedAt: Day;
  /** The client filled it in by the link. */
  remote?: boolean;
};

export type FormField = {
  id: string;
  label: string;
  type: 'texto' | 'simnao' | 'escolha' | 'numero' | 'data';
  options?: string[];
  required?: boolean;
};

export type FormAnswer = {
  id: string;
  title: string;
  at: Day;
  remote?: boolean;
  /** As they were when the client answered. */
  questions: FormField[];
  answers: Record<string, string>;
  signature?: string;
};

export type ReferralReward = {
  code: string;
  forClientId: string;
  at: Day;
};

export type SpecialDate = {
  id: string;
  label: string;
  /** MM-DD or AAAA-MM-DD. */
  date: string;
};

export type ReturnLogEntry =
  | { at: number; kind: 'msg' | 'manual'; due: Day | null; service: string | null }
  | { at: number; kind: 'snooze'; until: Day };

export type InviteLogEntry = {
  at: number;
  kind: 'boasvindas' | 'marco';
  /** Number of visits, for "marco". */
  n?: number;
  skipped?: true;
};

/** The kinds of record that have a table of their own, on the device and in the backend. */
export interface RecordOf {
  clients: Client;
  appointments: Appointment;
}
export type Table = keyof RecordOf;
export const TABLES: Table[] = ['clients', 'appointments'];
