import type { Product } from '@/lib/loja/records';

import { MOST_LABELS, type LabelRequest } from './labels';

/** How many labels each product gets, by its id. */
export type LabelCounts = Readonly<Record<string, number>>;

/** Gives all of these products the number of labels that `countOf` says, and leaves the others as they are. */
export function setCounts(
  counts: LabelCounts,
  products: readonly Product[],
  countOf: (product: Product, count: number) => number,
): LabelCounts {
  const changed = products.map((product) => {
    const count = countOf(product, counts[product.id] ?? 0);
    return [product.id, clamped(count)] as const;
  });
  return { ...counts, ...Object.fromEntries(changed) };
}

export const labelRequests = (counts: LabelCounts, products: readonly Product[]): LabelRequest[] =>
  products.flatMap((product) => {
    const copies = counts[product.id] ?? 0;
    return copies > 0 ? { product, copies } : [];
  });

export const labelsIn = (requests: readonly LabelRequest[]): number =>
  requests.reduce((total, { copies }) => total + copies, 0);

const clamped = (count: number): number => Math.min(MOST_LABELS, Math.max(0, Math.floor(count)));
