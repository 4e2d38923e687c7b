import type { Day, Time } from '@/lib/format/dates';

import type {
  BirthdayCouponSettings,
  Coupon,
  CustomForm,
  IntakeQuestion,
  LoyaltySettings,
  ReferralSettings,
  RotationConfig,
  ServiceGoal,
  Storefront,
  SurveySettings,
} from './areaSettings';
import type { PageStyle } from './pageStyle';

/** The business, as all of its screens and devices share it. What was never set is absent. */
export interface Profile {
  /** The first set-up is finished. */
  onboarded: boolean;
  /** The person asked to go through the set-up again. Stays on this device. */
  redo?: boolean;
  name: string;
  /** As typed; `profKind` gives its kind. */
  profession: string;
  /** The price list, in the order shown. */
  services: Service[];
  templates: MessageTemplates;
  /** Time of the last change, in ms, services and texts apart. */
  updatedAt?: number;
  /** Read it through `bookingOf`, which fills in what was never set. */
  booking?: Partial<BookingSettings>;
  pix?: PixSettings | null;
  timeOff?: TimeOffPeriod[];
  googleReviewUrl?: string | null;
  intakeQuestions?: IntakeQuestion[];
  forms?: CustomForm[];
  birthdayCoupon?: BirthdayCouponSettings;
  survey?: SurveySettings;
  loyalty?: LoyaltySettings;
  referral?: ReferralSettings;
  coupons?: Coupon[];
  /** Opens the calendar feed; made by the backend. */
  calendarToken?: string | null;
  bio?: string | null;
  city?: string | null;
  instagram?: string | null;
  address?: string | null;
  /** Of the device that changed something last. */
  timezone?: string;
  /** "#" and six hexadecimal digits. */
  brandColor?: string | null;
  /** A thumbnail, as a data address. */
  photo?: string | null;
  /** Where the whole photo is stored. */
  photoPath?: string | null;
  vitrine?: Storefront;
  /** By service id. */
  serviceGoals?: Record<string, ServiceGoal>;
  pageStyle?: PageStyle | null;
  /** In reais. */
  monthlyGoal?: number | null;
  rotation?: RotationConfig;
}

export interface Service {
  id: string;
  name: string;
  /** Once it was renamed: all names that it has had, the present one among them. */
  names?: string[];
  /** In reais. */
  price: number;
  /** Days after which a client usually comes back; 0 for no interval. */
  frequencyDays: number;
  durationMin?: number;
  /** What one visit takes out of the stock. */
  consumption?: ServiceConsumption[];
  /** Its place in the list, which need not be the next after that of the one before. */
  position?: number;
}

export type ServiceConsumption = {
  productId: string;
  qty: number;
};

export type TemplateKey =
  | 'lembrete'
  | 'confirmacao'
  | 'cobranca'
  | 'velmora'
  | 'aniversario'
  | 'avaliacao'
  | 'vaga'
  | 'sumido'
  | 'boasvindas'
  | 'marco';

export type MessageTemplates = Record<TemplateKey, string>;

/** Opening periods by weekday, "0" for Sunday to "6" for Saturday. A day without any is closed. */
export type WorkingHours = Record<string, [start: Time, end: Time][]>;

/** How an amount is given: not at all, in reais, or as a part of the price. */
export type AmountType = 'none' | 'fixed' | 'percent';

export interface BookingSettings {
  enabled: boolean;
  /** Online requests need no approval. */
  autoConfirm: boolean;
  /** Last part of the public address; made by the backend. */
  slug: string | null;
  hours: WorkingHours;
  /** Minutes between the start times offered. */
  step: number;
  noticeHours: number;
  daysAhead: number;
  policyText: string | null;
  /** Clients may cancel by their link until so many hours before; 0 for any time. */
  cancelHours: number;
  /** What a client who does not come owes. */
  feeType: AmountType;
  feeValue: number | null;
  contactPhone: string | null;
  /** What a client pays to keep the time. */
  depositType: AmountType;
  depositValue: number | null;
  /** Clients with so many visits pay no deposit; 0 for none of them. */
  depositWaiveVisits: number;
  /** Share of the free times that the public page hides. */
  busyHidePct: number;
  queueEnabled: boolean;
  checkinEnabled: boolean;
}

export interface PixSettings {
  keyType: 'cpf' | 'cnpj' | 'email' | 'telefone' | 'aleatoria';
  key: string;
  /** Of the receiver, as the code carries them: without accents. */
  name: string;
  city: string;
}

/** Days on which nobody can be booked, both ends included. */
export interface TimeOffPeriod {
  id: string;
  start: Day;
  end: Day;
  label: string;
}
