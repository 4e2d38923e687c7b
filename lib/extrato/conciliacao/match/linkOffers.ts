import type { Finder, Target } from './finder';
import type { Matching } from './matching';
import { surestFirst, type Nearness } from './order';

/** So many lines are looked at before touches and drawing may come between. */
const STEP = 100;

interface Offer {
  place: number;
  target: Target;
  near: Nearness;
}

/** Gives each record to the line that it is surest to be, and each line to one record. */
export async function linkOffers({ lines, taken, breath, admits }: Matching, finders: readonly Finder[]) {
  const offers: Offer[] = [];
  for (const [place, line] of lines.entries()) {
    if (place % STEP === 0) await breath();
    if (line.dup === 'repetido' || line.match) continue;
    for (const find of finders)
      find(line, (target, near) => void (admits(target, near.sign) && offers.push({ place, target, near })));
  }
  await breath();
  offers.sort((a, b) => surestFirst(a.near, b.near));
  await breath();
  for (const { place, target } of offers) {
    const line = lines[place]!;
    const { kind, ids, shows, pays, slots = ids, becomes } = target;
    if (line.match || slots.some((slot) => taken.has(slot))) continue;
    for (const slot of slots) taken.add(slot);
    const match = { kind, ids, shows, pays, label: target.label(line) };
    const { type, category, scope } = line;
    lines[place] = {
      ...line,
      ...becomes,
      match,
      ...(target.isUnsure && { unsure: { match, becomes, otherwise: { type, category, scope } } }),
    };
  }
}
