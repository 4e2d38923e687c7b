import type { Shape } from '@/lib/data/documents/shape';
import { groupBy } from '@/lib/data/groupBy';
import type { Stamped } from '@/lib/data/records';
import { same } from '@/lib/data/same';
import { roundCents } from '@/lib/format/money';

export type Fields = Record<string, unknown>;

/** What two devices made of something, and what it was before. */
interface Versions {
  mine: Fields;
  theirs: Fields;
  /** Absent when nobody knows it any more. */
  base: Fields | undefined;
  isMineLater: boolean;
}

type AnyShape = Shape<Stamped & Fields>;

/**
 * Joins a record that two devices changed without knowing of each other. What one of them changed comes from there; what
 * both changed, from the one that was changed later.
 */
export function join(versions: Versions, shape: AnyShape = {}): Fields {
  const { groups = [], counts = [] } = shape;
  const joined = joinFields(versions, shape);
  for (const field of Object.keys(joined)) {
    if (changedByOne(versions, [field]) || groups.some((group) => group.includes(field))) continue;
    joined[field] =
      (counts.includes(field) ? countedBy(versions, field) : joinThings(versions, field, shape)) ??
      joined[field];
  }
  return joined;
}

/** The only side that changed any of these fields; null when both did, or nobody knows. */
function changedByOne({ mine, theirs, base }: Versions, names: readonly string[]): Fields | null {
  const isAsBefore = (one: Fields) => base && names.every((name) => same(one[name], base[name]));
  return isAsBefore(mine) ? theirs : isAsBefore(theirs) ? mine : null;
}

/** A number to which both have added. */
function countedBy({ mine, theirs, base }: Versions, field: string): number | undefined {
  const count = (one: Fields) => Number(one[field] ?? 0);
  return base && count(mine) + count(theirs) - count(base);
}

/** A thing with an amount to which both have added, or from which one has taken; none is left of nothing. */
function addedBy({ mine, theirs, base, isMineLater }: Versions, name: string, amount: string): unknown {
  const [later, earlier] = isMineLater ? [mine, theirs] : [theirs, mine];
  const of = (table?: Fields) => Number((table?.[name] as Fields | undefined)?.[amount] ?? 0);
  const total = roundCents(of(mine) + of(theirs) - of(base));
  return total > 0 ? { ...((later[name] ?? earlier[name]) as Fields), [amount]: total } : undefined;
}

const largestOf = (things: unknown[], amount: string): unknown[] =>
  things
    .sort((one, other) => Number((other as Fields)[amount]) - Number((one as Fields)[amount]))
    .slice(0, 1);

/** Joins a table, or a list of things that have a name, thing by thing. */
function joinThings(
  { mine, theirs, base, isMineLater }: Versions,
  field: string,
  { keys = {}, tables = [], unset = {}, inside = {}, sums = {}, largest = {} }: AnyShape,
): unknown {
  if (!mine[field] && !theirs[field]) return null;
  const isTable = tables.includes(field);
  const named = (record: Fields) =>
    isTable ? ((record[field] ?? {}) as Fields) : byName(record[field], keys[field] ?? ['id']);
  // An empty table has been set, to nothing.
  const wasUnset = [base?.[field] ?? []].flat().length === 0;
  const known = base && wasUnset && field in unset ? { [field]: unset[field] } : base;
  const [here, there, before] = [named(mine), named(theirs), known && named(known)];
  if (!here || !there || before === null) return null;
  const versions = { mine: here, theirs: there, base: before, isMineLater };
  const things = isTable ? join(versions, { keys: inside }) : joinFields(versions, {});
  const [amount, larger] = [sums[field], largest[field]];
  for (const name of amount || larger ? Object.keys(things) : []) {
    if (changedByOne(versions, [name])) continue;
    if (amount) things[name] = addedBy(versions, name, amount);
    else if (here[name] && there[name])
      things[name] = largestOf([things[name], here[name], there[name]].flat(), larger!);
  }
  const left = Object.entries(things).filter(([, thing]) => thing !== undefined);
  return isTable ? Object.fromEntries(left) : left.flatMap(([, thing]) => thing);
}

/** The things of a list by what names them; null when one has no name. */
function byName(list: unknown, keys: readonly string[]): Fields | null {
  const things = list ?? [];
  if (!Array.isArray(things)) return null;
  // A text names itself.
  const nameOf = (thing: unknown) =>
    typeof thing === 'string' ? thing : keys.map((key) => (thing as Fields | null)?.[key]);
  if (things.some((thing) => [nameOf(thing)].flat().includes(undefined))) return null;
  return Object.fromEntries(groupBy(things as unknown[], (thing) => JSON.stringify(nameOf(thing))));
}

function joinFields(versions: Versions, { groups = [], steps = {}, unset = {} }: AnyShape): Fields {
  const { mine, theirs, base, isMineLater } = versions;
  const [later, earlier] = isMineLater ? [mine, theirs] : [theirs, mine];
  const grouped = new Set(groups.flat());
  const alone = Object.keys({ ...earlier, ...later }).filter((name) => !grouped.has(name));
  const joined: Fields = {};
  for (const names of [...groups, ...alone.map((name) => [name])]) {
    const from = changedByOne(versions, names) ?? stronger(names);
    for (const name of names) joined[name] = from[name];
  }
  return joined;

  function stronger(names: readonly string[]): Fields {
    // What a record has from the start, nobody has said.
    const isBlank = (one: Fields) =>
      names.every((name) => isEmpty(one[name]) || (name in unset && same(one[name], unset[name])));
    const isBehind = names.some((name) => {
      const order = steps[name];
      return order && order.indexOf(later[name]) < order.indexOf(earlier[name]);
    });
    return isBehind || (!base && isBlank(later)) ? earlier : later;
  }
}

const isEmpty = (value: unknown): boolean =>
  (value ?? '') === '' || (typeof value === 'object' && Object.keys(value as object).length === 0);
