import { MONTHS } from '@/lib/format/dates';

import { isSide } from './headers';
import { brNum, norm } from './text';

// People's own books have no signs: words tell whether money came in or went out, and whether it came at all.

const WENT = /^(s|saiu|sai|pag[oa]|pagamentos?|paguei|compras?)$/;
const CAME = /^(e|entrou|entra|recebid[oa]|recebi|vendas?)$/;
/** So clients pay, too. */
const BY_CARD = /^(credito|debito)$/;

/** 1 for what came in, -1 for what went out, 0 when a word doesn't tell. */
export function sideOf(cell: string): number {
  const word = norm(cell);
  if (/^(d|saida|enviad|gasto|out$|-)/.test(word) || WENT.test(word)) return -1;
  return /^(c|entrada|rece|ganho|in$|\+)/.test(word) || CAME.test(word) ? 1 : 0;
}

/** Whether a column tells the side of each amount, whatever its title. "Pago" alone is no side: it says that a visit is paid. */
export function tellsSides(cells: readonly string[]): boolean {
  const words = [...new Set(cells.map(norm))].filter(Boolean);
  const sides = new Set(
    words.map((word) =>
      (isSide(word) && !BY_CARD.test(word)) || WENT.test(word) || CAME.test(word) ? sideOf(word) : 0,
    ),
  );
  return sides.size === 2 && !sides.has(0);
}

export const hasSigns = (cells: readonly string[]): boolean => cells.some((cell) => brNum(cell) < 0);

const OPEN = /^(pendente|(em )?aberto|a receber|a pagar|nao (pag|receb)\w*|fiado)$/;

const PAID = /^(pag[oa]|recebid[oa]|quitad[oa]|ok|parcial)$/;

/** Whether money is still to come; "Não" says so below "Pago?". */
export const isOpen = (cell: string): boolean => OPEN.test(norm(cell)) || norm(cell) === 'nao';

/** Whether a column says of each amount if it is paid. */
export function tellsPaid(cells: readonly string[], title: string): boolean {
  const words = cells.map(norm).filter(Boolean);
  if (PAID.test(title.replace(/ ?\?$/, '')) && words.includes('nao')) return true;
  return words.some((word) => OPEN.test(word)) && words.every((word) => OPEN.test(word) || PAID.test(word));
}

const PERIOD = `(( d[aeo]s?)? (mes|semana|dia|ano|periodo|${MONTHS.map(norm).join('|')}|[\\d/]+))*`;
const TITLE = new RegExp(
  `^(entradas?|receitas|recebimentos|ganhos|creditos|(saidas?|despesas|gastos|debitos))${PERIOD}:?$`,
);

/**
 * The side of all amounts below a title that says nothing else: "SAÍDAS", "Despesas do mês". Null where a row is no title.
 * That of a bank may name a kind of movement, or both sides: "Débito automático".
 */
export function sideOfTitle(row: readonly string[]): number | null {
  const [title, ...others] = row.filter((cell) => cell.trim());
  const [, side, isOut] = (title && others.length === 0 && TITLE.exec(norm(title))) || [];
  return side ? (isOut ? -1 : 1) : null;
}
