/*
 * Covers minutes alone, whole hours, and hours with padded minutes.
 */
import { durationLabel } from './duration';

test.each([
  [45, '45 min'],
  [60, '1h'],
  [125, '2h05'],
])('%i minutes read as "%s"', (minutes, label) => expect(durationLabel(minutes)).toBe(label));
