import type { HealthLevel } from './records';

/** A score as it is shown: whole, from 0 to 100. */
export const clampScore = (score: number): number => Math.min(100, Math.max(0, Math.round(score)));

/** Null with nothing to judge by. */
export const meanScore = (parts: { score: number }[]): number | null =>
  parts.length > 0 ? clampScore(parts.reduce((total, { score }) => total + score, 0) / parts.length) : null;

export function levelOf(score: number): HealthLevel {
  if (score >= 80) return 'ótima';
  if (score >= 60) return 'boa';
  return score >= 40 ? 'atenção' : 'crítica';
}
