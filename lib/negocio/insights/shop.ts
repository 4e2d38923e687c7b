/*
 * Looks through products, stock moves and sales for shop news. Each rule narrows its lists,
 * answers null when nothing is left, and otherwise makes a single card for all that it found.
 * Sales pass through `goodsOf` before products are judged, and the two rules on the last 30 days
 * share `soldFrom`, so that they agree on what counts as sold.
 */
import { groupBy } from '@/lib/data/groupBy';
import { addDays, type Day } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { counted } from '@/lib/format/words';
import type { Sale, SaleItem } from '@/lib/loja/records';
import { goodsOf, openSales } from '@/lib/loja/sales';
import { stockMap } from '@/lib/loja/stock';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';

import { rule } from './rule';
import { firstThree } from './words';

// What sells, what doesn't, and what is still to be paid.

export const stale = rule(['products', 'moves', 'sales'], ({ products, moves, sales, today }) => {
  const from = addDays(today, -30);
  const stock = stockMap(moves);
  const sold = new Set(soldFrom(sales, from).map(({ productId }) => productId));
  // A product must have been there for the whole period before it can be called unsold: one
  // created 30 days ago is spared, one created 31 days ago is not. Without stock there is nothing
  // standing still.
  const still = products.filter(
    ({ id, active, createdAt }) =>
      active && (stock.get(id) ?? 0) > 0 && !sold.has(id) && createdAt < Date.parse(from),
  );
  if (still.length === 0) return null;
  // Valued at cost, the money tied up, not at the price it might fetch.
  const worth = sum(still.map(({ id, cost }) => (stock.get(id) ?? 0) * cost));
  return {
    id: 'parados',
    area: 'loja',
    tone: 'warn',
    title: `${counted(still.length, 'produto parado', 'produtos parados')} há 30 dias`,
    text: `${brl(worth)} em estoque sem giro (${namesOf(still)}). Faça um combo ou desconto.`,
    href: '/produtos',
    score: 55,
  };
});

export const lowMargin = rule(['products'], ({ products }) => {
  // A price of 0 would divide by zero, and a cost of 0 is no cost to judge by. Exactly 20% passes:
  // price 10 and cost 8 is not told.
  const low = products.filter(
    ({ active, price, cost }) => active && price > 0 && cost > 0 && (price - cost) / price < 0.2,
  );
  if (low.length === 0) return null;
  return {
    id: 'margem',
    area: 'loja',
    tone: 'warn',
    title: `${counted(low.length, 'produto com', 'produtos com')} margem abaixo de 20%`,
    text: `${namesOf(low)}. Use "calcular preço pela margem".`,
    href: '/produtos',
    score: 50,
  };
});

export const champion = rule(['sales'], ({ sales, today }) => {
  const ofMonth = sales.filter(({ date, canceled }) => date.startsWith(monthOf(today)) && !canceled);
  // Grouped by id, so a renamed product stays one; the name is that of its first item. Without
  // goods `best` is undefined.
  const [best] = [...groupBy(goodsOf(ofMonth), ({ productId }) => productId).values()]
    .map((items) => ({ name: items[0].name, profit: sum(items.map(profitOf)) }))
    .sort((a, b) => b.profit - a.profit);
  // What is sold at a loss wins nothing, even when all else loses more.
  if (ofMonth.length < 5 || !best || best.profit <= 0) return null;
  return {
    id: 'campeao',
    area: 'loja',
    tone: 'good',
    title: `${best.name} é o campeão de lucro do mês`,
    text: `${brl(best.profit)} de lucro bruto. Deixe sempre em estoque e à vista no caixa.`,
    href: '/produtos',
    score: 38,
  };
});

export const onAccount = rule(['sales'], ({ sales, today }) => {
  const until = addDays(today, -15);
  // Days are ISO strings, so they compare as text. On 10 March the limit is 23 February, itself
  // included.
  const open = openSales(sales).filter(({ date }) => date <= until);
  if (open.length === 0) return null;
  return {
    id: 'fiado',
    area: 'loja',
    tone: 'bad',
    title: `${brl(sum(open.map((sale) => soldMoney(sale).due)))} em fiado há mais de 15 dias`,
    text: `${counted(open.length, 'venda pendente', 'vendas pendentes')}. Cobre com o QR Pix pelo comprovante.`,
    href: '/loja',
    score: 68,
  };
});

/** In days: a supplier may need as long. */
const SOON = 7;

export const runningOut = rule(['products', 'moves', 'sales'], ({ products, moves, sales, today }) => {
  const stock = stockMap(moves);
  const sold = groupBy(soldFrom(sales, addDays(today, -30)), ({ productId }) => productId);
  const ending = products.filter(({ id, active }) => {
    const [left, units] = [stock.get(id) ?? 0, (sold.get(id) ?? []).reduce((all, { qty }) => all + qty, 0)];
    // Three units are the least that make a pace, and they keep the divisor above zero. With 30
    // sold in 30 days, 6 left last six days and are told; 7 last seven and are not.
    return active && left > 0 && units >= 3 && left / (units / 30) < SOON;
  });
  if (ending.length === 0) return null;
  return {
    id: 'reposicao',
    area: 'loja',
    tone: 'warn',
    title: `${counted(ending.length, 'produto acaba', 'produtos acabam')} em menos de 1 semana`,
    text: `No ritmo de vendas dos últimos 30 dias: ${namesOf(ending)}. Hora de repor.`,
    href: '/produtos',
    score: 74,
  };
});

/**
 * The first day counts too, and canceled sales don't.
 */
const soldFrom = (sales: readonly Sale[], from: Day): SaleItem[] =>
  goodsOf(sales.filter(({ date, canceled }) => date >= from && !canceled));

const profitOf = ({ qty, price, cost }: SaleItem): number => qty * (price - cost);

const namesOf = (products: readonly { name: string }[]): string =>
  firstThree(products.map(({ name }) => name));
