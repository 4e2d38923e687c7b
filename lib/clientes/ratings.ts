import type { Appointment, Client } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';

export type NpsGroup = 'promotor' | 'neutro' | 'detrator';

export function npsGroup(score: number): NpsGroup {
  if (score >= 9) return 'promotor';
  return score >= 7 ? 'neutro' : 'detrator';
}

/** Those who would recommend the business less those who would not, of a hundred: -100 to 100. */
export function npsScore(scores: readonly number[]): number | null {
  const given = scores.filter((score) => score >= 0 && score <= 10).map(npsGroup);
  if (given.length === 0) return null;
  const count = (group: NpsGroup) => given.filter((one) => one === group).length;
  return Math.round((100 * (count('promotor') - count('detrator'))) / given.length);
}

export function npsLabel(nps: number | null): string {
  if (nps === null) return '—';
  if (nps >= 75) return 'Excelente';
  if (nps >= 50) return 'Muito bom';
  return nps >= 0 ? 'Razoável' : 'Precisa melhorar';
}

export interface SurveySummary {
  nps: number | null;
  /** How many answered the question. */
  npsCount: number;
  groups: Record<NpsGroup, number>;
}

export function surveySummary(appointments: readonly Appointment[]): SurveySummary {
  const scores = rated(appointments).flatMap(({ nps }) => nps ?? []);
  const groups = { promotor: 0, neutro: 0, detrator: 0 };
  for (const score of scores) groups[npsGroup(score)] += 1;
  return { nps: npsScore(scores), npsCount: scores.length, groups };
}

export interface Testimonial {
  appt: Appointment;
  client: Client | undefined;
  /** On the public page. */
  shown: boolean;
}

/** The fewest stars with which a testimonial is shown, and a client asked for a rating elsewhere. */
const GOOD = 4;
export const isGood = (stars?: number | null): boolean => (stars ?? 0) >= GOOD;

/** The comments that their clients allow to be shown, the newest first. */
export function testimonials(
  appointments: readonly Appointment[],
  clientById: (id: string) => Client | undefined,
): Testimonial[] {
  return appointments
    .filter(({ ratingPublic, ratingComment }) => ratingPublic && ratingComment?.trim())
    .sort((a, b) => compare(b.ratedAt ?? b.date, a.ratedAt ?? a.date))
    .map((appt) => ({
      appt,
      client: clientById(appt.clientId),
      shown: isGood(appt.rating) && !appt.ratingHidden,
    }));
}

/** Those with stars, the newest first. */
export const latestRatings = (appointments: readonly Appointment[]): Appointment[] =>
  rated(appointments).sort((a, b) => compare(b.ratedAt ?? '', a.ratedAt ?? ''));

/** The average with one decimal, and as whole stars; 0 while nobody has rated anything. */
export function averageRating(appointments: readonly Appointment[]): { average: number; stars: number } {
  const given = rated(appointments).map(({ rating }) => rating ?? 0);
  const exact = given.reduce((sum, stars) => sum + stars, 0) / (given.length || 1);
  return { average: Math.round(10 * exact) / 10, stars: Math.round(exact) };
}

/** ★★★★☆ */
export const starText = (stars: number): string => '★'.repeat(stars) + '☆'.repeat(5 - stars);

const rated = (appointments: readonly Appointment[]): Appointment[] =>
  appointments.filter(({ rating }) => rating);
