import { businessItems } from './businessItems';
import { householdItems } from './householdItems';
import { lifeNumbers } from './lifeNumbers';
import type { LifeInput, LifeItem, Tone } from './records';

/** Of two that are equally urgent, the worse news comes first. */
const TONES: Tone[] = ['bad', 'warn', 'info', 'good'];

/** What matters today, the most urgent first. */
export function lifeToday(input: LifeInput, limit = 6): LifeItem[] {
  const numbers = lifeNumbers(input);
  const casa = householdItems(input, numbers).map((item) => ({ ...item, area: 'casa' as const }));
  const negocio = businessItems(input).map((item) => ({ ...item, area: 'negocio' as const }));
  return [...casa, ...negocio]
    .sort((a, b) => a.priority - b.priority || TONES.indexOf(a.tone) - TONES.indexOf(b.tone))
    .slice(0, limit)
    .map(({ priority: _, ...item }) => item);
}
