import { GIVEN_BACK, SAVINGS } from '@/lib/extrato/leitura/bankWords';
import { iDid, order, othersDid, toDo } from '@/lib/fala/verbs';
import { CANON } from '@/lib/fala/words/concepts';
import { wordIn } from '@/lib/fala/words/wordIn';

// What a sentence tells of money, by the verbs of `lib/fala/verbs.ts`: a new verb goes there.

/** "Pagar 80 de luz" notes it down; who says "vou pagar", "falta pagar" or "esqueci de pagar" has paid nothing. */
const SPENT = [
  iDid('spend'),
  othersDid('leave'),
  'gasto|despesa|(?<=^ *)pagar',
  String.raw`passei(?=.* (?:cartao|credito|debito)\b)|fo(?:i|ram)(?= (?:r?\$ )?\d)`,
].join('|');
const BORROWED = `me (?:${othersDid('lend')})|peguei (?=.*emprestado)`;
/** "Tirei 500 de pró-labore", "tirei 500 do caixa pra mim". */
const PAY_TAKEN = String.raw`(?:${iDid('draw')})(?= (?:.* )?(?:pro ?labore|(?:pra|para) mim)\b)`;
const EARNED = `${iDid('earn')}|${PAY_TAKEN}|${BORROWED}|receita|${othersDid('come')}`;
/** Money comes in when it was done by a client, or to me. "A Rita fez uma escova de 60" tells of no payment. */
const PAID_BY_OTHERS = `(?!f(?:ez|izeram)\\b(?!.*\\b(?:pix|transferencia|deposito|pagamento)\\b))(?:${othersDid('give')})`;

/** "A Júlia pagou 80 pra filha": who got the money pays nothing. */
export const GOT_IT = new RegExp(
  String.raw`(?<=\b(?:${PAID_BY_OTHERS})\b.*)\b(?:pr[ao]s?|para)(?! mim)(?: [a-z]+)+`,
  'g',
);

/** It is no income. */
export const borrows = wordIn(BORROWED);

export const takesPay = wordIn(PAY_TAKEN);

const spends = wordIn(SPENT);
const comesIn = wordIn(
  `${EARNED}|me (?:${PAID_BY_OTHERS})|(?:${PAID_BY_OTHERS})\\b.* (?:pra|para) mim|clientes?(?: [a-z]+){0,3} (?:${othersDid('settle')})`,
);
/** "Hoje rendeu bem" may be about anything. */
export const isIncome = (text: string): boolean =>
  comesIn(text) || (/\brendeu\b/.test(text) && SAVINGS.test(text));
const gives = wordIn(PAID_BY_OTHERS);
/** "Deixou o carro", "devolveu a blusa de 40": that was no money. */
const A_THING =
  /\b(?:deix|mand|devolv)(?:ou|eu) (?:[ao]s?|uma?|1) (?!dinheiro|valor|pix|comprovante|sinal|entrada|gorjeta|resto|parte|pagamento|adiantamento|parcela|mensalidade)[a-z]+/;
export const isPaidByOthers = (text: string): boolean => gives(text.replace(A_THING, ''));

/** "A Rita devolveu os 50 que emprestei": by then they had gone. */
const BEFORE = new RegExp(String.raw`\bque (?:eu |ja )*(?:${iDid('spend')})\b`);
export function isExpense(text: string): boolean {
  const now = text.replace(BEFORE, '');
  return spends(now) || (spends(text) && !isIncome(now) && !isPaidByOthers(now));
}

const TASKS = `${order('book')}|me lembra`;
/** Something to be done, which moves no money. */
export const isTask = wordIn(TASKS);

/** "30 no almoço e 20 no uber"; but "1 real e 50 de bala" is one price. */
const ANOTHER_PRICE = String.raw`(?<=[a-z]{3} )(?<!\b(?:reais|real|contos?) )\be(?= (?:r?\$ )?\d[\d.,]*(?: reais)? (?:n[ao]|d[aeo]|em|com|pr[ao])\b)`;

/** "… e gastei", "… e a Lívia pagou", "… e marca a Lívia": another thing is told. */
export const BEGINS_ANOTHER = new RegExp(
  String.raw`\be(?: (?:eu|depois|tambem|anota que|[ao] [a-z]+(?: [a-z]+)?))*(?= (?:${SPENT}|${EARNED}|${PAID_BY_OTHERS}|${TASKS})\b)|(?<=\d )(?:ante)?ontem(?= \d)|${ANOTHER_PRICE}`,
  'g',
);

/** "A Lívia pagou com 100 e dei 40 de troco": neither is the price. */
export const givesChange = wordIn(String.raw`[\d.,]+(?: reais)? de troco`);

/**
 * "Uber 23,50", "40 reais no mercado": most people leave the verb out. With another one ("a luz veio 187,40") nothing was
 * spent, nor where a bill, a goal or a limit is spoken of.
 */
export const isBarePrice = (text: string): boolean =>
  text.match(PRICES)?.length === 1 &&
  !/^ *(?:[ao]s?|uma?) /.test(text) &&
  !hasVerb(text) &&
  !GIVEN_BACK.test(text) &&
  !text.split(' ').some((word) => OF_QUESTIONS.has(CANON.get(word) ?? ''));
const PRICES = /\$ \d[\d.,]*|\d[\d.,]* (?:reais|real|contos?)\b|\d[\d.,]*[.,]\d\d\b/g;
const hasVerb = wordIn(
  'veio|vem|vai|vi|achei|ta|esta|tem|tenho|quer|quero|faltam?|custam?|sobe|preco|desconto|cupom|mensa(?:l|is)|car[ao]|barat[ao]|abre|fecha|gastar|comprar|[a-z]+(?:[oi]u|ndo)|ate|(?:o|por|todo|toda) (?:litro|quilo|kg|dia|semana|mes|ano)',
);
const OF_QUESTIONS = new Set(
  'meta orcamento conta gastei recebi faturei lucro saldo sobra deve vence atrasada'.split(' '),
);

/** "TV de 3000 em 10x no cartão." */
export const isInstalment = wordIn(String.raw`(?=.* cartao\b).*em \d+ (?:x|vezes|parcelas)`);

/** "A Jussara vai pagar 80": nobody has paid yet. */
export const isToCome = wordIn(
  `(?:va(?:i|o)|fic(?:ou|aram) de|promet(?:eu|eram)|quer|precisa|tem que) (?:me )?(?:${toDo('give')})`,
);

const TAKEN_BACK = `${order('undo')}|(?<=^ *)(?:${order('change')}) [ao]s?|me enganei|errei|errad[oa]|na verdade`;
const ASKED_FOR = `(?:${iDid('get', 'hand')}|${othersDid('hand')}) (?:(?:[ao]|uma?|1) )?(?:conta|boleto|fatura|cobranca|multa|orcamento|pedido|encomenda)(?!.* e (?:${iDid('get', 'settle')}|${othersDid('settle')})\\b)`;
/** "Dei 20 de desconto", "dei 2 aulas". */
const GAVE_NO_MONEY = String.raw`(?:ganhei|dei|demos) (?:(?:uma?|de|por|r?\$|reais|[\d.,]+) )*(?:desconto|aulas?|sess(?:ao|oes))`;
/** Such words before those that tell of money: "… e recebi 40". */
export const BEFORE_MONEY = new RegExp(
  String.raw`\b${GAVE_NO_MONEY}\b(?=.*\b(?:${SPENT}|${EARNED}|${PAID_BY_OTHERS})\b)`,
  'g',
);
/** "Deixei 3 blusas", "devolvi a blusa de 40". */
const NO_MONEY = String.raw`${GAVE_NO_MONEY}|(?:deixei|mandei) \d+ (?!reais|contos|pilas|mangos|pratas|centavos)[a-z]{3,}s|devolvi (?:[ao]s?|uma?|1) (?!dinheiro|valor)[a-z]+`;
/**
 * "A Lívia não pagou os 30", "quase gastei 200", "apaga o gasto de 45", "recebi um boleto de 90", "gasto 500 por mês": no
 * money went anywhere.
 */
export const denies = wordIn(
  `(?:nao|nem|quase|nunca) (?:me )?(?:${SPENT}|${EARNED}|${PAID_BY_OTHERS})|deix(?:ei|ou) de [a-z]+r|` +
    `${TAKEN_BACK}|${ASKED_FOR}|${NO_MONEY}|gasto .*por (?:dia|semana|mes|ano)`,
);

/** But "como eu gastei 45, anota aí" gives a reason. */
export const asks = wordIn(
  `(?!.*\\b(?:${order('note')}) ai\\b)(?:quanto|quantos|quantas|qual|quais|quem|quando|onde|posso|devo|como)`,
);

/** What teachers and therapists are paid for. */
export const isLesson = wordIn('aulas?|consultas?|sess(?:ao|oes)');

/** "Anota aí 30 reais de gasolina." A telephone number is noted, too. */
export const asksToEnter = wordIn(
  `(?!.*\\b(?:promocao|preco)\\b)(?:${order('note', 'put')}) (?:.* )?(?:r?\\$ \\d|\\d[\\d.,]* (?:reais|real|contos?))`,
);

/** Neither name the thing nor its price. */
const ALSO_SAID =
  'foi|foram|me|ne|ah|hum|entao|tipo|olha|viu|ta|r?\\$|reais|real|contos?|centavos?|uns|umas|agora|rendeu|emprestado|parcelad[oa]|meu|minha|ja|eu|ai|que';

/** Whether a bare word is none of a description. */
export const isSaid = wordIn(
  `${SPENT}|${EARNED}|${othersDid('give')}|${iDid('give', 'take', 'hand')}|${othersDid('lend')}|${order('note', 'put')}|${ALSO_SAID}`,
);
