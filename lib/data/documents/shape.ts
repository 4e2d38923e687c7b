import type { Stamped } from '@/lib/data/records';

type Name<T extends Stamped> = Exclude<keyof T, keyof Stamped> & string;

/** What a kind of record says of itself, so that all kinds are joined in one way when two phones changed the same. */
export interface Shape<T extends Stamped> {
  /** Fields that only make sense together: they move as one. */
  groups?: readonly (readonly Name<T>[])[];
  /** What names a thing in a list, where that is not its `id`. */
  keys?: { readonly [Field in Name<T>]?: readonly string[] };
  /** Objects that are joined name by name. */
  tables?: readonly Name<T>[];
  /** The same as `keys`, for the lists inside those objects. */
  inside?: { readonly [name: string]: readonly string[] };
  /** In each thing of such an object, the amount to which each phone adds. */
  sums?: { readonly [Field in Name<T>]?: string };
  /** In the things of such a list, the amount by which the larger counts of two that were noted apart. */
  largest?: { readonly [Field in Name<T>]?: string };
  /**
   * What a field is while nobody has set it: of two records that phones made without knowing of each other, it yields to
   * what was set. Of tables and lists, what they are shown as: whoever changes one of their things changes only that.
   */
  unset?: { readonly [Field in Name<T>]?: unknown };
  /** Numbers to which each phone adds. */
  counts?: readonly Name<T>[];
  /** Fields that only go forward, with their steps in order. */
  steps?: { readonly [Field in Name<T>]?: readonly unknown[] };
}
