import type { FormField } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';

/** Settings that live in the profile and belong to the screens of other areas. */

type DiscountKind = 'percent' | 'value';

export interface IntakeQuestion {
  id: string;
  label: string;
  type: 'texto' | 'simnao';
}

export interface CustomForm {
  id: string;
  title: string;
  fields: FormField[];
  signature: boolean;
}

export interface SurveySettings {
  /** False leaves the question from 0 to 10 out of the rating page. */
  nps?: boolean;
  question?: string | null;
}

export interface LoyaltySettings {
  enabled?: boolean;
  /** Paid visits for one reward. */
  everyN?: number;
  reward?: string;
  pointsEnabled?: boolean;
  perReal?: number;
  rewards?: PointsReward[];
}

export interface PointsReward {
  name: string;
  /** In points. */
  cost: number;
}

export interface Discount {
  kind: DiscountKind;
  amount: number;
}

export interface Coupon extends Discount {
  code: string;
  /** Last day on which it is valid. */
  until: Day | null;
}

export interface BirthdayCouponSettings {
  enabled?: boolean;
  kind?: DiscountKind;
  amount?: number;
  /** Valid for so many days from the birthday on. */
  days?: number;
}

export interface ReferralSettings {
  enabled?: boolean;
  friendKind?: DiscountKind;
  friendAmount?: number;
  rewardKind?: DiscountKind;
  rewardAmount?: number;
  rewardDays?: number;
}

/** Whose turn it is in a team. The owner's id is null. */
export interface RotationConfig {
  enabled?: boolean;
  mode?: 'vez' | 'livre';
  ownerIn?: boolean;
  /** Breaks ties. */
  order?: (string | null)[];
  away?: (string | null)[];
  /** The day for which `away` holds. */
  awayDate?: Day;
}

export interface ServiceGoal {
  count?: number | null;
  /** In reais. */
  revenue?: number | null;
}

/** The public page of the business. */
export interface Storefront {
  whatsapp: boolean;
  highlights: string[];
  showNps: boolean;
  packages: StorefrontPackage[];
  /** Shown in the directory. */
  listed: boolean;
  catalog?: boolean;
  /** Products that the public catalog leaves out. */
  catalogHidden?: string[];
  catalogNote?: string;
}

export interface StorefrontPackage {
  name: string;
  sessions: number;
  /** Of all sessions together, in reais. */
  price: number;
  note: string;
}
