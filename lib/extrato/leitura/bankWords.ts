import { anyOf } from '@/lib/format/anyOf';

import { MACHINES } from '../vendas/providers';

import { BANK_NAMES } from './banks';

// What banks write of a line, as normalised text: what kind of thing it is, for all that read statements and invoices. The
// names of banks are in `banks.ts`, those of card machines in `vendas/providers.ts`.

const PAID = String.raw`pagamento|pagto|pgto|pag|deb\w*\.? aut\w*\.?`;

/** At an account: pays a card's invoice. Those of a household's suppliers are called "fatura", too. */
export const PAYS_INVOICE = anyOf([
  new RegExp(String.raw`\b(?:${PAID}|deb\w*) (?:d[aeo] )?fat(?:ura)?\b(?! d[aeo] (?!cart))`),
  new RegExp(String.raw`\b(?:${PAID}) (?:d[aeo] )?cartao\b(?! (?:de )?deb)`),
  new RegExp(String.raw`\bfatura (?:paga|${BANK_NAMES.source})`),
  /\bfat(ura)? (do )?cartao|gastos cartao/,
]);

export const GIVEN_BACK = /estorno|reembolso|devolucao|cashback/;

/** On an invoice: last month's was paid. Shops are paid by "… Pagamentos". */
export const INVOICE_PAID =
  /pagamento(?!s\b)|pagamentos (validos|recebid|efetuad)|payment|pagto|pgto|deb\w*\.? aut/;

/** On an invoice: there is less to pay. */
export const INVOICE_CREDIT = anyOf([INVOICE_PAID, GIVEN_BACK, /^(credito|desconto)\b/]);

/** A card machine's provider pays out what was sold. */
export const PAYOUT = anyOf([
  /repasse|liquidacao|liberacao de dinheiro|dinheiro liberado|antecipa(?!.*salario)|recebive(l|is) de|maquininha/,
  /vendas - disponivel|recebimento (de )?vendas|vendas? (no )?(cartao|debito|credito)/,
  MACHINES,
]);

/** Put aside, or taken back from there. */
export const SAVINGS =
  /\baplic(?!ativ)|\b(resg|rdb|cdb)\b|resgat|poupanca|caixinha|guardad[oa]|porquinho|cofrinho|cofre\b|\binvest\b|investiment/;

/** What a bank puts aside overnight by itself. */
export const OVERNIGHT = /^(?!.*poupanca).*(\baut(om\w*)?\b|(rende|invest) facil)/;

/** What savings earn is income, and its tax an expense. */
const EARNED = /^(cred(ito)? )?(rend(imentos?)?|juros|remuneracao|iof|irrf?) /;
const OWN =
  /rende facil|mesma tit(ularidade)?\b|entre contas|transf(erencia)? (entre|p\/|para) (contas|mesma)|meu dinheiro|dinheiro (reserv|retir)ado|conversao de (moeda|saldo)|^converted /;

/** Money that stays the person's own, also what a bank puts aside overnight by itself. */
export const isOwnMove = (text: string): boolean =>
  (SAVINGS.test(text) || OWN.test(text)) && !EARNED.test(text);

export const INTEREST = /rendimento|\brend\b|juros (sobre |s\/ |d[ae] )?(capital|saldo|poupanca)|remuneracao/;

export const FEE =
  /tarifa|\b(tar|taxa|iof|multa)\b|anuidade|juros|encargo|mensalidade (do )?pacote|cesta de servicos|manutencao (de )?conta/;

/** Borrowed money comes in. Lenders are called "… Financiamento e Investimento". */
export const LOAN =
  /saque ((no |do )?cartao|credito)|credito pessoal|emprestimo|\bemprest\b|cred\w* consig|consignado|capital de giro|cred(ito)? imob|\bcdc\b|antecipacao (\w+ )*fgts/;

/** And goes back, month by month. */
export const LOAN_PAID = anyOf([
  LOAN,
  /financiamento|habitacional|prestacao(?! de serv)|consorcio|sociedade de cred|parcela (do )?financ/,
]);

/** A status: the money never came, or went back. "Pendente" is a sale that is still to be paid out. */
export const CALLED_OFF = new RegExp(
  [
    'cancel|estorn|revert|devolvid|desfeit|reembols|refunded|charge(d_)?back',
    'recus|negad|reje(it|cted)|declin|expirad|vencid|falh|failed|nao (aprov|autoriz|efe?tu|realiz|conclu|process)',
    'pendente de aprov|em analise|aguardando (pag|aprov|autoriz|confirm)|pending|in_process',
  ].join('|'),
);
