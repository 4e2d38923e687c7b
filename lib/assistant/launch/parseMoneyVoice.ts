/*
 * Reads a sentence by fixed word lists and returns either an entry or the text as a question.
 * `readAmount` splits off the amount, and an expense takes its category from what is left, while
 * the other checks look at the whole folded sentence. `moneySaid` words an entry as a sentence.
 */
import { fold } from '@/lib/format/search';
import { OTHERS } from '@/lib/pessoal/categories';

import { hintedCategory } from '../language/categoryHints';
import type { LaunchCommand } from '../records';

import { describe } from './describe';
import { readAmount } from './parseAmount';

/**
 * Matches whole words of folded text. The pattern has no `g` flag, so `test` keeps no position
 * between calls.
 */
const hasWord = (words: string) => {
  const pattern = new RegExp(`\\b(${words})\\b`);
  return (text: string): boolean => pattern.test(text);
};

const isExpense = hasWord('gastei|gasto|paguei|pagar|comprei|saiu|despesa|torrei');
const isIncome = hasWord('recebi|ganhei|entrou|vendi|faturei|receita|caiu');
const asks = hasWord('quanto|qual|onde|posso|devo|como');
const isBusiness = hasWord(
  'negocio|empresa|loja|salao|barbearia|consultorio|oficina|cliente|fornecedor|mercadoria|estoque',
);

interface Question {
  kind: 'pergunta';
  text: string;
}

/** Reads "gastei 50 no mercado". What speaks of no amount that came or went is a question. */
export function parseMoneyVoice(text: string): LaunchCommand | Question {
  const { amount, rest } = readAmount(text);
  const said = fold(text);
  // An amount of 0 counts as none, so it ends up as a question too.
  if (!amount || !(isExpense(said) || isIncome(said)) || said.includes('?') || asks(said)) {
    return { kind: 'pergunta', text };
  }
  // Where both lists match, the expense wins.
  const type = isExpense(said) ? 'despesa' : 'receita';
  // This also finds "clientes", which `isBusiness` misses because it wants the whole word
  // "cliente".
  const earned = type === 'receita' && /\bvendi|faturei|cliente/.test(said);
  // "Ontem" gives a `daysAgo` of 1 and "anteontem" 2; otherwise the field is left out.
  return {
    kind: 'lancar',
    type,
    amount,
    category: type === 'receita' ? incomeCategory(said) : (hintedCategory(rest) ?? OTHERS),
    description: describe(text, type),
    scope: isBusiness(said) || earned ? 'negocio' : 'pessoal',
    ...(/\b(ante)?ontem\b/.test(said) && { daysAgo: said.includes('anteontem') ? 2 : 1 }),
    text,
  };
}

/** "Gasto de R$ 50,00 em Mercado." */
export function moneySaid(
  { type, amount, category, scope }: LaunchCommand,
  money: (amount: number) => string,
): string {
  const where = scope === 'negocio' ? ', no negócio' : '';
  return `${type === 'despesa' ? 'Gasto' : 'Receita'} de ${money(amount)} em ${category}${where}.`;
}

/**
 * The first match wins: "vendi 80 no pix" is "Vendas", not "Pix recebido".
 */
function incomeCategory(said: string): string {
  if (said.includes('salario')) return 'Salário';
  if (said.includes('vend')) return 'Vendas';
  if (/cliente|servico|atendimento/.test(said)) return 'Serviços';
  return said.includes('pix') ? 'Pix recebido' : OTHERS;
}
