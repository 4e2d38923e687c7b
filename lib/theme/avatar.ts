import { withoutNote } from '@/lib/format/names';

/** A darker and a lighter tone of one hue. */
type Gradient = readonly [string, string];

export const AVATAR_GRADIENTS: readonly Gradient[] = [
  ['#0B6841', '#0F8055'],
  ['#1E3A8A', '#3157D5'],
  ['#5B21B6', '#7C4DDB'],
  ['#0F5F6B', '#0E8296'],
  ['#9A3412', '#C2501A'],
  ['#9D174D', '#C42A6B'],
  ['#3F4A44', '#5E6B64'],
];

/** The same name has the same colours everywhere. */
export function avatarGradient(name: string): Gradient {
  let hash = 0;
  for (const character of name.trim().toLowerCase()) hash = (hash * 31 + character.charCodeAt(0)) >>> 0;
  return AVATAR_GRADIENTS[hash % AVATAR_GRADIENTS.length]!;
}

/** First letters of the first and last name. A number at the end ("Cliente 2") is no name. */
export function initials(name: string): string {
  const words = withoutNote(name).split(/\s+/);
  const last = words.length > 1 ? words.at(-1)! : '';
  const kept = /^\d*$/.test(last) ? words.slice(0, 1) : [words[0]!, last];
  return (
    kept
      .map((word) => [...word][0] ?? '')
      .join('')
      .toUpperCase() || '?'
  );
}
