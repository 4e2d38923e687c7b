import { norm } from '@/lib/fala/words/norm';
import { wordIn } from '@/lib/fala/words/wordIn';
import { DAS } from '@/lib/pessoal/categories';
import { guessTold } from '@/lib/pessoal/guessCategory';
import { alsoCalled, suppliersOf } from '@/lib/pessoal/suppliers';
import { isSpentByBusiness } from '@/lib/pessoal/whose';

import { CARD_INVOICE } from './builtinRules';
import { OWN, type CategoryGuess } from './guess';

// People are not banks: "Aplicação de unhas" puts nothing aside, and "Caixinha" is a tip.

/** What somebody means who types a few words for their money. */
export function typedGuess(text: string, isIncome: boolean): CategoryGuess {
  const said = norm(text);
  const type = isIncome ? 'receita' : 'despesa';
  if (ONLY_MOVES.test(said)) return OWN;
  if (!isIncome && PAYS_CARD.test(said))
    return { type, category: CARD_INVOICE, scope: null, tag: 'card_payment', rule: null };
  const category = guessTold(text, isIncome);
  const isOfBusiness = !isIncome && isSpentByBusiness(text);
  const tag = category === DAS ? 'das' : null;
  return { type, category, scope: isOfBusiness ? 'negocio' : null, tag, rule: null };
}

/** "Saque no banco", "Poupança"; but "Saque pro mercado" was spent. */
const ONLY_MOVES =
  /^(?:saque(?: (?:em|no|do|de|n?a) (?:dinheiro|banco|conta|caixa(?: eletronico)?))*|(?:(?:aplicacao|resgate|deposito|transferencia|pix|dinheiro|guard(?:ei|ar|ado)) )?(?:(?:[dnp]?r?a|para) )?poupanca)$/;

const PAYS_CARD = /\bfatura\b(?!.*\b(?:celular|telefone|luz|agua|internet)\b)/;

/**
 * Whether somebody who types this pays that bill: "Conta de água", not "Água de coco". At exactly its amount more may stand
 * beside its name: "Aluguel dona Zélia".
 */
export function isTypedFor(text: string, bill: string, isExact = false): boolean {
  const name = norm(bill);
  if (isExact && name && ` ${norm(text)} `.replaceAll(` ${name} de `, ' ').includes(` ${name} `)) return true;
  const said = norm(text)
    .split(' ')
    .filter((word) => !BESIDE(word))
    .join(' ');
  const left = [...suppliersOf(name), ...alsoCalled(name)]
    .reduce((rest, supplier) => rest.replace(supplier, ''), said)
    .trim();
  return said !== '' && (left === '' || left.split(' ').every((word) => ` ${name} `.includes(` ${word} `)));
}

/** Neither name a bill nor say that it was for something else. */
const BESIDE = wordIn(
  'contas?|fatura|boleto|pix|pagamento|paguei|pag[ao]?|pa?gto|atrasad[ao]|passado|parcela|mensalidade|mes|casa|d[aeo]s?|[ao]s?|n[ao]|e|\\d+|janeiro|fevereiro|marco|abril|maio|junho|julho|agosto|setembro|outubro|novembro|dezembro|jan|fev|mar|abr|mai|jun|jul|ago|set|out|nov|dez',
);

/** What a client gives beside what is owed, or for something new. */
export const isGiven = wordIn(
  'presente|gorjeta|caixinha|vendas?|vendi|emprest[a-z]*|reembolso|devol[a-z]*|estorno|de volta',
);
