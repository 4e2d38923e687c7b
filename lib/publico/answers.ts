import type { WalkInStatus } from '@/lib/agenda/fila/records';
import type { ClassBooking } from '@/lib/agenda/turmas/records';
import type { LoyaltyRedemption } from '@/lib/clientes/loyalty';
import type { Quote, QuoteItem } from '@/lib/cobrancas/orcamentos/records';
import type { Appointment, FormField } from '@/lib/data/records';
import type { Day, Time } from '@/lib/format/dates';
import type { Discount, PointsReward, StorefrontPackage } from '@/lib/perfil/areaSettings';
import type { AmountType, WorkingHours } from '@/lib/perfil/records';

/**
 * What the backend answers to the pages that clients open, by procedure. Their arguments are in
 * `lib/database.types.ts`.
 */
export interface Answers {
  /** "#RRGGBB"; null for the app's own colour. */
  get_brand: string | null;
  /** For `normalizeStyle`. */
  get_page_style: unknown;
  get_page_style_by_token: unknown;
  /** Null: nobody can book at this address. */
  get_public_agenda: PublicStorefront | null;
  get_public_slots: Time[];
  check_coupon: CouponAnswer;
  request_booking: BookingResult;
  /** Null: no visit has this token. */
  get_booking: Booking | null;
  respond_booking: Booking | null;
  report_deposit: Booking | null;
  /** Null: this visit opens nobody's points. */
  get_loyalty_points: LoyaltyPoints | null;
  redeem_loyalty_points: RedemptionAnswer;
  /** Null: no visit with this token can be rated. */
  get_rating: Rating | null;
  rate_booking: Rating | null;
  /** Null: no card has this code. */
  get_gift_card: PublicGiftCard | null;
  /** Null: no quote has this token. */
  get_quote: PublicQuote | null;
  respond_quote: PublicQuote | null;
  /** Null: nobody can join a queue at this address. */
  get_queue: PublicQueue | null;
  /** The token of the place. */
  join_queue: string;
  /** Null: no place has this token, or no longer. */
  get_queue_ticket: QueueTicket | null;
  leave_queue: QueueTicket | null;
  /** Null: nobody can check in at this address. */
  get_checkin: CheckinInfo | null;
  checkin: CheckinResult;
  /** Null: no form waits here, or its link has lapsed. */
  get_intake: PublicForm | null;
  submit_intake: true;
  /** Null: no client has this token. */
  get_client_portal: ClientPortal | null;
  /** Null: no class can be booked at this address. */
  get_public_classes: PublicClasses | null;
  book_class: { token: string };
  /** Null: no booking has this token. */
  get_class_booking: PublicClassBooking | null;
  cancel_class_booking: PublicClassBooking | null;
  get_directory: DirectoryResult;
  email_optout: true;
  /** Null: no link has this token, or no longer. */
  get_accountant_share: PublicAccounts | null;
  /** Null: no shop shows its goods at this address. */
  get_public_catalog: PublicCatalog | null;
}

/** When a business is open. */
export interface PublicHours {
  hours?: WorkingHours;
  /** Days off, both ends included. */
  blocked: { start: Day; end: Day }[];
}

export interface PublicAgenda extends Pick<PublicHours, 'blocked'> {
  professional: string;
  profession: string;
  /** An address for `Picture`. */
  photo: string | null;
  /** In the time zone of the business: the first day offered. */
  today: Day;
  days_ahead: number;
  /** 0 for Sunday to 6 for Saturday. */
  open_days: number[];
  services: PublicService[];
  /** Who can be booked beside the professional. */
  members: { id: string; name: string }[];
  rating: { avg: number; count: number } | null;
  has_coupons: boolean;
  /** Has to be accepted; null when there is none. */
  policy: BookingPolicy | null;
  deposit: { type: Exclude<AmountType, 'none'>; value: number } | null;
  /** Off the price of a first visit, for whom a friend has sent. */
  referral: Discount | null;
  auto_confirm: boolean;
}

/** What the page of the business shows beside its agenda; an empty text where nothing was told. */
export interface PublicStorefront extends PublicAgenda, PublicHours {
  city: string;
  bio: string;
  address: string;
  /** Without "@". */
  instagram: string;
  whatsapp: string | null;
  highlights: string[];
  packages: StorefrontPackage[];
  /** From -100 to 100. */
  nps: { score: number; count: number } | null;
  reviews: { stars: number; comment: string; month: string }[];
}

export interface DirectoryResult {
  items: DirectoryEntry[];
  /** Of all that match. */
  total: number;
  professions: string[];
}

export interface DirectoryEntry {
  slug: string;
  name: string;
  profession: string;
  city: string;
  photo: string | null;
  bio: string;
}

export interface PublicService {
  id: string;
  name: string;
  /** In reais; 0 when the price is not told. */
  price: number;
  /** In minutes. */
  duration: number;
}

export interface BookingPolicy {
  text: string | null;
  cancel_hours: number;
  fee_type: AmountType;
  fee_value: number | null;
}

export type CouponAnswer = { ok: true; discount: number; price: number } | { ok: false };

export interface BookingResult {
  /** Opens `/c/<token>`. */
  token: string;
  status: 'confirmado' | 'pendente';
  /** To be paid by Pix before the visit counts; 0 when there is none. */
  deposit: number;
}

export type ClientAnswer = NonNullable<Appointment['clientResponse']>;

/** One visit, as its client sees it. */
export interface Booking {
  /** The business. */
  professional: string;
  /** Who of the team attends; null for the professional. */
  attendant: string | null;
  profession: string;
  client_first_name: string;
  date: Day;
  time: Time;
  /** In minutes. */
  duration: number;
  service: string;
  value: number | null;
  /** What missing the visit costs, which is its value then; null or 0 without a fee. */
  noshow_fee: number | null;
  status: Appointment['status'];
  payment: Appointment['payment'];
  /** Still waits for the professional: the client has nothing to confirm yet. */
  pending: boolean;
  /** The visit is over, not merely begun. */
  expired: boolean;
  client_response: ClientAnswer | null;
  deposit: { status: NonNullable<Appointment['depositStatus']>; amount: number } | null;
  /** What the client has bought, and pays for the visit, with what it includes in words. */
  paid_ahead: { by: 'club' | 'package'; includes: string | null } | null;
  /** What came in for this visit alone, its deposit included. */
  received: number;
  /** What is left to pay. */
  due: number;
  pix: { key: string; name: string; city: string; amount: number; txid_seed: string } | null;
  video_url: string | null;
  /** Of the business. */
  timezone: string;
  /** The professional's phone. */
  contact: string | null;
  can_cancel: boolean;
  cancel_hours: number;
  policy: string | null;
}

/** What a client has earned by paying, and what it can buy. */
export interface LoyaltyPoints {
  balance: number;
  /** Points for each real paid. */
  perReal: number;
  rewards: PointsReward[];
  /** The latest requests, newest first. */
  redemptions: Pick<LoyaltyRedemption, 'reward' | 'status'>[];
}

export type RedemptionAnswer =
  { ok: true } | { ok: false; error: 'saldo' | 'limite' | 'recompensa' | 'indisponivel' };

/** What a client thinks of a visit, and what the professional asks about it. The comment is not read back. */
export interface Rating {
  professional: string;
  /** Who of the team attended; null for the professional. */
  attendant: string | null;
  service: string;
  date: Day;
  /** Stars, 1 to 5. */
  rating: number | null;
  nps: number | null;
  answer: string | null;
  ask_nps: boolean;
  /** The professional's own. */
  question: string | null;
  /** False once it is too late. */
  can_change: boolean;
  google_review_url: string | null;
}

/** A gift card, as whoever has its code sees it. */
export interface PublicGiftCard {
  professional: string;
  profession: string;
  photo: string | null;
  amount: number;
  /** What is left of it. */
  balance: number;
  service: string | null;
  recipient: string | null;
  buyer: string | null;
  message: string | null;
  /** The last day on which it can be used. */
  expires: Day | null;
  expired: boolean;
  /** Null while the business takes no bookings online. */
  booking_slug: string | null;
}

/** A quote, as its client sees it. */
export interface PublicQuote {
  professional: string;
  profession: string;
  photo: string | null;
  client_first_name: string | null;
  title: string | null;
  status: Quote['status'];
  /** Too late for an answer. */
  expired: boolean;
  items: QuoteItem[];
  discount: number;
  total: number;
  /** The last day on which it can be accepted. */
  valid_until: Day | null;
  notes: string | null;
  /** Of all that can be agreed to. */
  version: string;
  /** The professional's phone. */
  contact: string | null;
  /** Where a visit can be booked. */
  booking_slug: string | null;
}

/** The queue of those who come without an appointment. */
export interface PublicQueue extends PublicHours {
  professional: string;
  /** How many people are in it. */
  waiting: number;
  /** For somebody who joins now. */
  wait_min: number;
  services: { name: string }[];
}

/** A place in the queue, as the person who has it sees it. */
export interface QueueTicket {
  professional: string;
  first_name: string;
  status: WalkInStatus;
  /** 1 for who is next. Like the wait, it counts until they are called. */
  position: number;
  wait_min: number;
  service: string | null;
}

export interface CheckinInfo {
  professional: string;
}

/** What became of a client's "I am here". */
export type CheckinResult =
  | {
      found: true;
      /** They had said so before. */
      again: boolean;
      first_name: string;
      time: Time;
      service: string;
    }
  | {
      found: false;
      /** They can wait for a turn without an appointment. */
      queue: boolean;
    };

/** A form that a client was asked to fill in. */
export interface PublicForm {
  professional: string;
  profession: string;
  /** The first name. */
  client: string;
  /** Null for the intake, which every business has. */
  form: string | null;
  title: string | null;
  questions: FormField[];
  /** Only false leaves the signature out. */
  signature: boolean | null;
  done: boolean;
}

/** What a client and a professional have had with each other, as the client sees it. */
export interface ClientPortal {
  photo: string | null;
  /** The first name. */
  client: string | null;
  professional: string;
  profession: string;
  /** How many were done, and the day of the first. */
  visits: number;
  since: Day | null;
  /** Where a visit can be booked. */
  slug: string | null;
  /** Those to come, the next one first. */
  next: (Pick<Appointment, 'date' | 'time' | 'service'> & {
    /** Asked for, and not yet accepted. */
    pending: boolean;
  })[];
  packages: { name: string; left: number; used: number; total: number; expires: Day | null }[];
  /** What has been, the latest first. */
  history: Pick<Appointment, 'service' | 'date' | 'status' | 'value'>[];
}

/** The group classes of the next 14 days. */
export interface PublicClasses {
  professional: string;
  classes: OpenClass[];
}

/** A class on one day; its group and its day together tell which. */
export interface OpenClass {
  group_id: string;
  name: string;
  date: Day;
  time: Time;
  /** Free places; 0 when it is full. */
  spots: number;
  waiting: number;
}

/** A place in a class, or in the wait for one, as the person who has it sees it. */
export interface PublicClassBooking {
  professional: string;
  first_name: string;
  status: ClassBooking['status'];
  /** 1 for who gets the next free place. */
  position: number;
  class: string;
  date: Day;
  time: Time;
  token: string;
  /** Where other classes can be booked; null when there are none. */
  slug: string | null;
}

/** A business's months, for its accountant. */
export interface PublicAccounts {
  professional: string;
  profession: string;
  updated_at: string;
  /** For `sharedMonths`: the professional's own device wrote it. */
  data: unknown;
}

/** What a shop sells, for clients who order by WhatsApp. */
export interface PublicCatalog {
  shop: string;
  /** An address, like those of the products' photos. */
  photo: string | null;
  city: string | null;
  instagram: string | null;
  /** Receives the orders, as the shop wrote it. */
  whatsapp: string | null;
  /** A notice at the top of the page. */
  note: string | null;
  products: CatalogProduct[];
}

export interface CatalogProduct {
  id: string;
  name: string;
  category: string | null;
  unit: string | null;
  /** Of one unit. */
  price: number;
  photo: string | null;
  /** False: shown, but can't be ordered. */
  in_stock: boolean;
}
