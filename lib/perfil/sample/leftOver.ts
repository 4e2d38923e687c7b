import { buildLojaSeed } from './loja';
import { isDemo } from './mark';
import { buildPessoalSeed } from './pessoal';

/** What a document may say, and which others it may name. */
interface Said {
  id: string;
  name?: string;
  description?: string;
  amount?: number;
  price?: number;
  opening?: number;
  target?: number;
  accountId?: string | null;
  billId?: string | null;
  productId?: string | null;
  items?: { productId?: string | null }[];
  deposits?: { id: string }[];
}

/**
 * Of documents of all kinds those that are mere examples: nobody has made them their own by writing something else there,
 * and nothing of the person's own names them.
 */
export function leftOver(documents: readonly { id: string }[]): Set<string> {
  const all: readonly Said[] = documents;
  const examples = new Map(all.filter(isDemo).map((one) => [one.id, one]));
  if (examples.size === 0) return new Set();

  const keep = (one: Said) => {
    examples.delete(one.id);
    for (const id of namedBy(one)) {
      const named = examples.get(id ?? '');
      if (named) keep(named);
    }
  };
  const made = Object.values({ ...buildLojaSeed(ANY_DAY), ...buildPessoalSeed(ANY_DAY) }).flat();
  const asMade = new Set(made.map(saying));
  for (const one of all) if (!isDemo(one) || !asMade.has(saying(one))) keep(one);
  // With a product stays what came and went of it: its stock is the same as before.
  const isOfOwn = ({ productId }: Said) => !!productId && !examples.has(productId);
  for (const one of [...examples.values()].filter(isOfOwn)) examples.delete(one.id);
  return new Set(examples.keys());
}

const ANY_DAY = '2027-01-01';

const namedBy = ({ accountId, billId, productId, items = [] }: Said) => [
  accountId,
  billId,
  productId,
  ...items.map((item) => item.productId),
];

/** Days go on by themselves, and say nothing. */
const saying = ({
  name,
  description,
  amount,
  price,
  opening,
  target,
  deposits = [],
}: Partial<Said>): string =>
  JSON.stringify([name, description, amount, price, opening, target, deposits.every(isDemo)]);
