/*
 * Writes a number of minutes as a short label, in hours from 60 on.
 */
import { pad } from './dates';

/** 45 min, 1h, 1h30 */
export function durationLabel(minutes: number): string {
  if (minutes < 60) return `${minutes} min`;
  return `${Math.floor(minutes / 60)}h${minutes % 60 === 0 ? '' : pad(minutes % 60)}`;
}
