/*
 * Gives the words of banks and shops a category, and for some a scope and a tag, as an ordered
 * list of patterns. Order carries meaning: "fatura" with the name of a household supplier has to
 * be tried before the rule for card invoices, and a text that fits both the salary words and the
 * Pix words counts as salary because that rule stands earlier. The patterns written out here
 * expect lower case without accents. The summary for people is separate text, not derived from the
 * rules, so a changed rule needs its line there changed by hand.
 */
import { DAS, type CAT_DESPESA, type CAT_RECEITA } from '@/lib/pessoal/categories';
import { MEI_TAX } from '@/lib/pessoal/mei/tax';
import type { Scope } from '@/lib/pessoal/records';
import { SHOPS, TAXES } from '@/lib/pessoal/shops';
import { SENDERS } from '@/lib/pessoal/suppliers';

import { FEE, GIVEN_BACK, INTEREST, LOAN, LOAN_PAID, PAYOUT, PAYS_INVOICE } from '../../leitura/bankWords';
import type { GuessTag } from '../records';

/**
 * Has to be one of the expense categories: the rule for paid invoices goes 'out', and that way
 * takes no others.
 */
export const CARD_INVOICE = 'Cartão de crédito';

/** Only for money that came in, or only for what went out. */
type Way =
  | { way: 'in'; category: (typeof CAT_RECEITA)[number] }
  | { way: 'out'; category: (typeof CAT_DESPESA)[number] };

/**
 * `way` keeps apart what the words alone cannot: "pix transf" stands in both Pix patterns, and the
 * direction of the money picks one. Without a `scope` the preview takes that of the import, except
 * for the tags 'payout' and 'das', which mean business. Fees of the card machine share the tag
 * 'fee' with those of the bank, so only their own scope puts them into the business.
 */
type BuiltinRule = Way & { words: RegExp; scope?: Scope; tag?: GuessTag };

/** What banks and shops write, most telling first: the first rule that fits counts. */
export const BUILTIN: readonly BuiltinRule[] = [
  // Who sends a household its bills calls them "fatura", too.
  { words: new RegExp(`\\bfatura\\b.*(${SENDERS.source})`), category: 'Contas da casa', way: 'out' },
  { words: PAYS_INVOICE, category: CARD_INVOICE, way: 'out', tag: 'card_payment' },
  { words: MEI_TAX, category: DAS, way: 'out', scope: 'negocio', tag: 'das' },
  { words: TAXES, category: 'Impostos', way: 'out' },
  { words: FEE, category: 'Tarifas bancárias', way: 'out', tag: 'fee' },
  { words: LOAN_PAID, category: 'Empréstimos e financiamentos', way: 'out' },
  { words: LOAN, category: 'Empréstimo ou saque no cartão', way: 'in' },
  {
    words: /uber do brasil|\b99 ?(tecnologia|food)|(ifood|rappi) (repasse|entregador)|loggi|lalamove/,
    category: 'Apps de corrida/entrega',
    way: 'in',
  },
  { words: PAYOUT, category: 'Vendas (maquininha)', way: 'in', scope: 'negocio', tag: 'payout' },
  {
    words: /taxa (da )?(maquininha|venda|mdr)|\bmdr\b|tarifa (de )?venda/,
    category: 'Taxas da maquininha',
    way: 'out',
    scope: 'negocio',
    tag: 'fee',
  },
  { words: /salario|folha (de )?pagamento|proventos/, category: 'Salário', way: 'in', tag: 'salary' },
  { words: INTEREST, category: 'Rendimentos', way: 'in' },
  { words: GIVEN_BACK, category: 'Reembolso', way: 'in' },
  ...SHOPS.map(([category, words, scope]) => ({ words, category, way: 'out' as const, scope })),
  {
    words:
      /pix receb|pix transf|cred pix|pix rem\b|transferencia pix rem|pix de |recebimento pix|pix - recebido|transf(erencia)? recebida|(ted|doc) recebid[oa]|credito pix|pix credito|deposito recebido/,
    category: 'Pix recebido',
    way: 'in',
    tag: 'pix_in',
  },
  {
    words:
      /pix env|pagamento pix|pix - enviado|transf(erencia)? enviada|(ted|doc) enviad[oa]|pix debito|envio pix|pix transf/,
    category: 'Pix enviado',
    way: 'out',
    tag: 'pix_out',
  },
];

/** The rules above as a person reads them. */
export const BUILTIN_SUMMARY: readonly (readonly [title: string, text: string])[] = [
  ['Pix recebido / enviado', 'Pix recebido, transferência recebida, TED · Pix enviado, pagamento Pix'],
  ['Uber, 99, ônibus', 'Transporte'],
  ['iFood, restaurante, padaria', 'Alimentação'],
  ['Supermercado, atacadão, Assaí', 'Mercado'],
  ['Posto, gasolina, Shell, Ipiranga', 'Combustível'],
  ['Aluguel, condomínio', 'Moradia'],
  ['Energia, água, internet, telefone', 'Contas da casa'],
  ['DAS, Simples Nacional, PGMEI', 'DAS MEI (negócio)'],
  ['Tarifa, taxa, IOF, juros, anuidade', 'Tarifas bancárias'],
  ['Repasse Stone, Cielo, Rede, PagBank, Mercado Pago…', 'Vendas (maquininha)'],
  ['Aplicação, resgate, caixinha, mesma titularidade', 'Transferência entre suas contas'],
];
