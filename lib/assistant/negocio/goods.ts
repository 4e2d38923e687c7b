import { kept } from '@/lib/data/kept';
import { brl } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { roundQty } from '@/lib/format/quantity';
import { counted } from '@/lib/format/words';
import type { Product } from '@/lib/loja/records';
import { goodsOf } from '@/lib/loja/sales';
import { isLow, stockMap } from '@/lib/loja/stock';

import { findNamed } from '../language/findNamed';
import { list } from '../language/list';
import { asksWho, has, holds } from '../language/query';
import { done, liveSales, within } from '../measures';
import type { AssistantIntent, AssistantQuery } from '../records';

import { totals } from './totals';

export const servicoTop: AssistantIntent = {
  id: 'servico_top',
  title: 'Qual serviço eu mais faço?',
  area: 'servicos',
  score: (q) =>
    (has(q, 'servico') && (has(q, 'mais', 'melhor', 'maior') || holds(q, 'campeao', 'procurado', 'rende'))) ||
    /\bo que (eu )?mais (faco|fiz)\b/.test(q.s)
      ? 5
      : 0,
  answer({ d, p }) {
    const services = [...totals(done(d).filter(within(p)), ({ service, value }) => [service, value])];
    const [most] = [...services].sort(([, a], [, b]) => b.count - a.count);
    const [best] = [...services].sort(([, a], [, b]) => b.total - a.total);
    const other =
      most && best && most !== best ? `; o que mais rendeu foi ${best[0]} (${brl(best[1].total)})` : '';
    return {
      q: `Serviços ${p.label}`,
      a: most
        ? `O mais feito ${p.label} foi ${most[0]} (${counted(most[1].count, 'vez', 'vezes')}, ` +
          `${brl(most[1].total)})${other}.`
        : `Nenhum atendimento realizado ${p.label}.`,
      tone: 'info',
      href: '/financeiro',
      cta: 'Ver financeiro',
    };
  },
  next: ['Qual é o meu ticket médio?', 'Quanto faturei este mês?'],
};

export const produtoTop: AssistantIntent = {
  id: 'produto_top',
  title: 'Qual produto mais vende?',
  area: 'loja',
  score: (q) =>
    ((has(q, 'produto') || /\bpecas?\b/.test(q.text)) &&
    (has(q, 'mais', 'melhor', 'maior') || holds(q, 'campeao', 'sai mais'))
      ? 5
      : 0) +
    (holds(
      q,
      'o que vende',
      'o que vendi',
      'o que sai',
      'o que mais vende',
      'o que mais vendi',
      'o que mais sai',
      'mais vend',
    )
      ? 3
      : 0),
  answer({ d, p }) {
    const sales = liveSales(d).filter(within(p));
    const best = [...totals(goodsOf(sales), ({ name, qty, price }) => [name, qty * price, qty])]
      .sort(([, a], [, b]) => b.count - a.count)
      .slice(0, 3)
      .map(
        ([name, { total, count }], place) => `${place + 1}º ${name}: ${quantity(count)} un. (${brl(total)})`,
      );
    return {
      q: `Mais vendidos ${p.label}`,
      a: best.length
        ? `${best.join('; ')}.`
        : `${sales.length ? 'Nenhum produto vendido' : 'Nenhuma venda'} ${p.label}.`,
      tone: 'info',
      href: '/relatorio',
      cta: 'Ver relatório',
    };
  },
  next: ['O que está acabando no estoque?', 'Qual foi o lucro das vendas?'],
};

const onSale = kept((products: readonly Product[]) => products.filter(({ active }) => active));
const stockOf = kept(stockMap);

const namedProduct = ({ text, d }: AssistantQuery) => findNamed(onSale(d.products), text);

/** 1,5 */
const quantity = (qty: number): string => numStr(roundQty(qty));

export const estoqueBaixo: AssistantIntent = {
  id: 'estoque_baixo',
  title: 'O que está acabando no estoque?',
  area: 'loja',
  score: (q) =>
    (has(q, 'acabando') && (has(q, 'estoque', 'produto') || holds(q, 'o que', 'quais')) ? 5 : 0) +
    (has(q, 'estoque') && !namedProduct(q) ? 2 : 0),
  answer({ d }) {
    const stock = stockOf(d.moves);
    const inStock = (id: string) => stock.get(id) ?? 0;
    const low = onSale(d.products).filter((product) => isLow(product, stock));
    const empty = onSale(d.products).filter(({ id }) => inStock(id) <= 0);
    const items = low.map(({ id, name, unit }) => `${name} (${quantity(inStock(id))} ${unit})`);
    const found = [
      low.length > 0 && `Abaixo do mínimo: ${list(items, 4)}.`,
      empty.length > 0 && `Zerados: ${counted(empty.length, 'produto')}.`,
    ].filter(Boolean);
    return {
      q: 'Estoque',
      a: found.length
        ? [...found, 'Faça o pedido ao fornecedor.'].join(' ')
        : 'Estoque em dia: nada abaixo do mínimo.',
      tone: found.length ? 'warn' : 'good',
      href: '/produtos',
      cta: 'Ver estoque',
    };
  },
  next: ['Qual produto mais vende?', 'Quanto vendi hoje?'],
};

export const estoqueProduto: AssistantIntent = {
  id: 'estoque_produto',
  title: 'Quanto tenho de um produto?',
  area: 'loja',
  score: (q) =>
    // "Quanto vendi de xampu?"
    (namedProduct(q) && !has(q, 'gastei', 'recebi', 'lucro') && !asksWho(q)
      ? has(q, 'faturei')
        ? 5
        : 4
      : 0) + (has(q, 'estoque', 'tenho') ? 1 : 0),
  answer(query) {
    const { d } = query;
    const product = namedProduct(query);
    if (!product) return { q: 'Estoque', a: 'Não encontrei este produto.', tone: 'info' };
    const { id, name, unit, minStock, price, cost } = product;
    const { p } = query;
    const sold = liveSales(d)
      .filter(within(p))
      .flatMap(({ items }) => items.filter(({ productId }) => productId === id))
      .reduce((total, { qty }) => total + qty, 0);
    const stock = stockOf(d.moves);
    const a = [
      `${name}: ${quantity(stock.get(id) ?? 0)} ${unit} em estoque`,
      minStock > 0 && ` (mínimo ${quantity(minStock)})`,
      `, preço ${brl(price)}`,
      cost > 0 && `, custo ${brl(cost)}`,
      `. Vendeu ${quantity(sold)} ${p.key === 'mes' ? 'este mês' : p.label}.`,
    ];
    return {
      q: name,
      a: a.filter(Boolean).join(''),
      tone: isLow(product, stock) ? 'warn' : 'info',
      href: `/produto/${id}`,
      cta: 'Ver produto',
    };
  },
  next: ['O que está acabando no estoque?', 'Qual produto mais vende?'],
};
