import { OTHERS, SAVED } from '@/lib/pessoal/categories';

import { BANK_NAMES } from '../../leitura/banks';
import { SAVINGS } from '../../leitura/bankWords';
import { norm } from '../../leitura/text';

import { TRANSFER } from './guess';
import { tellingWords } from './learnKey';
import { withoutTheirBank } from './theirBank';

/** An entry or a line, as one of the two sides that a move between accounts has. */
export interface Side {
  description: string;
  category?: string | null;
  type?: string;
}

/**
 * Whether two equal amounts may be one move between a person's accounts. They are not when one side names a shop, or
 * somebody whom the other doesn't: that is a purchase, and a client who paid as much by chance.
 */
export function isOneMove(a: Side, b: Side, places: ReadonlySet<string>): boolean {
  if (isForSomething(a) || isForSomething(b)) return false;
  const [few, many] = [namedBy(a, places), namedBy(b, places)].sort((x, y) => x.length - y.length) as [
    string[],
    string[],
  ];
  if (few.length === 0) return many.length === 0;
  // Banks cut names: "ana so" is "ana souza".
  return few.every((word) => many.some((other) => other.startsWith(word) || word.startsWith(other)));
}

/** The words of the person's accounts and of the person: they say no more than that the money stays theirs. */
export const placeWords = (names: readonly string[]): ReadonlySet<string> =>
  new Set(names.flatMap((name) => norm(name).split(/[^a-z]+/)));

export const isForSomething = ({ category, description }: Side): boolean =>
  (!!category && !MOVED.has(category)) || /\bcompra\b/.test(norm(description));

const MOVED = new Set([OTHERS, SAVED, TRANSFER, 'Pix enviado', 'Pix recebido']);

const namedBy = ({ description, type, category }: Side, places: ReadonlySet<string>): string[] =>
  // The name of a goal is no person's.
  type === 'transferencia' || category === SAVED
    ? []
    : tellingWords(norm(withoutTheirBank(description)).replace(BANK_NAMES, ' ')).filter(
        (word) => !places.has(word) && !ABOUT_MOVES.test(word) && !SAVINGS.test(word),
      );

/** How banks speak of money that moves, and whose it stays. */
const ABOUT_MOVES =
  /^(pel[oa]|entre|contas|corrente|outra|mesma|titularidade|envi[oa]r?|receb|recebimento|emitid[oa]|rem|des|dest|cred|deb|cp|if|ip|qrs?|code|estatico|dinamico|banco|bank|pagamentos|saque|deposito|dinheiro|especie|reserva)$/;
