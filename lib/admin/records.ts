/*
 * Describes the records that the admin screens read and turns some of their raw values into words.
 * The interfaces only type the data and check nothing at run time. The label tables and the two
 * functions supply the Portuguese text, with a dash where there is nothing to show.
 */
import { utcToWall } from '@/lib/agenda/ics/wallTime';
import { fmtShort } from '@/lib/format/dates';
import { AREA_LABEL as WORK_AREA_LABEL } from '@/lib/theme/areas';

/** What happened on a day. */
export interface DayCount {
  d: string;
  /**
   * Typed as a number, yet it can arrive as text, so convert it before adding.
   */
  n: number;
}

export interface ScreenUse {
  name: string;
  /** How often it was opened, and by how many people. */
  n: number;
  users: number;
}

export interface AdminOverview {
  total: number;
  new7: number;
  dau: number;
  wau: number;
  mau: number;
  signups: DayCount[];
  active: DayCount[];
  /** People with records of their own in each work area. */
  areas: Record<string, number>;
  platforms: Record<string, number>;
  features: (ScreenUse & { area: string })[];
  errors7: number;
  blocked: number;
}

export interface AdminUserRow {
  id: string;
  email: string;
  name: string | null;
  profession: string | null;
  created_at: string;
  last_seen: string | null;
  areas: string[];
  platform: string | null;
  version: string | null;
  methods: string[];
  last_method: string | null;
  last_login: string | null;
  blocked: boolean;
}

export interface AdminErrorRow {
  at: string;
  name: string;
  platform: string | null;
  version: string | null;
  detail: string | null;
  user_name: string | null;
  user_id: string | null;
}

export interface AdminAuthStats {
  accounts: { password: number; google: number; code_only: number };
  logins30: Record<string, number>;
}

export interface AdminEduStats {
  users: number;
  withLesson: number;
  avgLessons: number;
  levels: { semente: number; broto: number; arvore: number };
  quizOk: number;
  screens30: ScreenUse[];
}

/**
 * The order here is also the order of the bars by area.
 */
export const AREAS = ['servicos', 'loja', 'pessoal', 'geral'] as const;

/**
 * Adds geral to the work areas, as it has no label among them.
 */
export const AREA_LABEL: Record<string, string> = { ...WORK_AREA_LABEL, geral: 'Geral' };
export const PLATFORM_LABEL: Record<string, string> = { web: 'Web', android: 'Android', ios: 'iPhone' };

/** The ways into an account, in words. */
export const signInKinds = (methods: readonly string[]): string =>
  methods.map((method) => KIND_LABEL[method] ?? 'código').join(', ') || '—';

/**
 * A method without an entry reads "código". Being declared below signInKinds does no harm, as the
 * table is read only when that function is called.
 */
const KIND_LABEL: Record<string, string> = { senha: 'senha', google: 'Google' };

/** 31/01/27, 18:05, as in Salvador. */
export function momentText(moment: string | null): string {
  // Null becomes empty text, which parses to NaN like any unreadable date, so both end as a dash.
  const at = Date.parse(moment ?? '');
  if (Number.isNaN(at)) return '—';
  // For 2027-01-31T21:05Z the wall time splits into 2027-01-31 and 18:05; characters 2 to 4 of the
  // day give the year, 27.
  const [day = '', time] = utcToWall(at, 'America/Bahia').split('T');
  return `${fmtShort(day)}/${day.slice(2, 4)}, ${time}`;
}
