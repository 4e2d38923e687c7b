import { counted } from '@/lib/format/words';
import type { Tone } from '@/lib/life/records';

/** When something has to be paid, by the days that are left. */
export function dueText(days: number, date: string, late = 'atrasada'): string {
  if (days < 0) return `venceu em ${date} (${late} ${counted(-days, 'dia')})`;
  return ['vence hoje', 'vence amanhã'][days] ?? `vence em ${date} (daqui a ${days} dias)`;
}

export const dueTone = (days: number): Tone => (days < 0 ? 'bad' : days <= 3 ? 'warn' : 'info');
