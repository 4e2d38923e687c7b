import { BANKS } from '@/lib/extrato/leitura/banks';
import { othersDid } from '@/lib/fala/verbs';
import { anyOf } from '@/lib/format/anyOf';
import { fold } from '@/lib/format/search';

// A notice is a sentence. Where capital letters tell, a pattern reads it as it is written, all others read it folded.

/** Whether money came in. */
export const saysIncome = (text: string): boolean => INCOME.test(fold(text));

/** Whom the notice of a bank names: the shop, who was paid, or who paid. */
export function namedIn(text: string, isIncome: boolean): string | undefined {
  if (isIncome) return behind(text, FROM) ?? SENDER.exec(text)?.[1];
  return (
    behind(text, AT) ?? (CARD.test(fold(text)) ? besideTheAmount(text) : undefined) ?? behind(text, FROM)
  );
}

/** In how many parts a purchase by credit card is paid, by what a notice says; undefined where it tells of none. */
export function parcelsIn(notice: string): number | undefined {
  const text = fold(notice);
  const isPurchase = /\b(compra|transacao)\b[^]*\b(cart(ao|oes)|credito)\b|\bentra na fatura\b/.test(text);
  if (!isPurchase || /\bdebito\b/.test(text)) return undefined;
  return Number(/\b(\d\d?) ?(x|vezes|parcelas)\b/.exec(text)?.[1]) || 1;
}

/** Whether nothing was paid in the end. */
export const isDeclined = (text: string): boolean => DECLINED.test(fold(text));
/** Those of what was paid ask, too: "Não foi realizada por você?" */
const DECLINED =
  /^(?!.*(?<!nao )(?<!nao foi )\baprovad).*\b(compra|transacao|pagamento|pix)\b.{0,100}\b(negad[oa]|recusad[oa]|nao (foi )?(aprovad|autorizad|realizad|concluid)[oa](?! por))\b/;

const GAVE = othersDid('give');
const INCOME = anyOf([
  /voce\s+recebeu|recebeu\s+um\s+pix|chegou\s+(um|seu)\s+pix/,
  // "Transferência de R$ 80 recebida", but not "recebida por Caio"
  /\b(pix|ted|doc|transferencia|deposito|pagamento(?!.*fatura))\s.{0,40}?recebid[oa](?!\s+por)/,
  /credito\s+em\s+(sua\s+)?conta|(?<!\b(no|de|a)\s)credito\s+de\s+r\$|salario\s+caiu|(deposito|emprestimo)\s.{0,40}?\s(em|na)\s+sua\s+conta|\bcreditad[oa]\b/,
  // "Caio te enviou um Pix", "Caio fez um Pix para você"
  new RegExp(String.raw`\b(te|lhe)\s+(${GAVE})\b|\b(${GAVE})\s.{0,40}\bpa?ra\s+voce`),
  /(estorno|reembolso|devolucao(?=.*\bpix)(?!.*\benviada))\s+d[aeo]\s|estornad[oa]|\b(recebeu|acabou\s+de\s+(receber|te\s+pagar)|rendeu|vendeu)\s+r\$|pagou\s+(a|sua)\s+cobranca/,
]);

/** Names begin with a capital letter or a digit; some banks write all in capitals. */
const AT =
  /(?<![\p{L}\d])(?:(?:em|n[oa]|para|NO\(A\)|pagou|(?<=\d )ao?)|(?:[Ee]stabelecimento|Destino|Favorecido):?)\s+(?=[\p{Lu}\d])/gu;
const FROM = /(?<![\p{L}\d])(?:de|(?:De|Origem|Pagador):)\s+(?=[\p{Lu}\d])/gu;
const SENDER = new RegExp(
  String.raw`(?:^|[\n.:!]\s*)(?!Voc)(\p{Lu}[\p{L}.' ]{1,50}?)\s+(?:te|lhe|${GAVE})\s`,
  'u',
);

function behind(text: string, word: RegExp): string | undefined {
  const said = /\p{Ll}/u.test(text)
    ? text
    : text.replace(/\b(?:EM|N[OA]|PARA|(?<=\d )DE)\s/g, (lead) => lead.toLowerCase());
  for (const { 0: found, index } of said.matchAll(word)) {
    const rest = text.slice(index + found.length);
    const name = rest.slice(0, END.exec(fold(rest))?.index);
    if (isName(name)) return name;
  }
  return undefined;
}

/** What ends a name. */
const END = anyOf([
  /\s{2,}|[\r\n,;:()!·•]|\.(\s|$)|\s[-–]\s/,
  // An amount or a day
  /\s*(\bde\s+)?\br[$s]\s*\d|\s+\d\d[/.]\d/,
  // "em 12/03", "no valor de", "para o cartão", "com final 1234", "às 14:02"
  /\s+(em\s+\d|n[oa]\s+(valor|dia|cart|cred|deb|sua?\s)|via\s|para\s+(o|a|seu|sua|voce)\s|com\s+(o\s|seu\s|cart|final|pix)|as?\s+\d)/,
  /\s+(aprovad|agendad|concluid|foi\s|realizad|efetuad|valor\s|cartao|cpf|cnpj)/,
]);

const isName = (text: string): boolean => /\p{L}{2}/u.test(text) && !NO_NAME.test(fold(text));
const NO_NAME = anyOf([
  /\bfinal\s+\d|^r[$s]\s*\d|^\d+\s*(x|vezes|parcelas)\s+(em|n[ao]|de|sem)\b|^\d+[/:.h]\d/,
  /^(cartao|credito|debito|conta|valor|pix|saldo|auxilio)(?![a-z])/,
]);

/** Short messages name the shop beside the amount or the card, without a word that leads to it. */
const CARD = /aprovad|autorizad|\bfinal\s+\d|^(compra|transacao|pagamento|debito)\s/;

const besideTheAmount = (text: string): string | undefined =>
  text
    .split(PARTS)
    .map((part) => part.trim())
    .map((part) => part.slice(LEADING.exec(fold(part))?.[0].length))
    .map((part) => part.slice(0, END.exec(fold(part))?.index))
    .find((part) => /^[\p{Lu}\d].*\p{L}{2}/u.test(part) && isName(part));

const PARTS =
  /\b(?:[àa]s\s+)?\d\d?[:h]\d\d\S*|\b\d\d\/\d\d\S*|\bR[$S]\s*[\d.,]+|[,;:|\n]|\.(?:\s|$)|\s[-–]\s|\svalor\s/i;

/** Stand before the shop, or in its place. */
const OTHERS = anyOf([
  /\S+\s+(informa|avisa)/,
  ...BANKS.map(({ words }) => words),
  /compras?|transacao|pagamento|(aprovad|autorizad|realizad)[oa]/,
  /n[oa]|com|d[aeo]|seu|cart(ao|oes)(\s+(final\s+)?\d{4})?|credito|debito|visa|master(card)?|elo|seguranca/,
]);
const LEADING = new RegExp(String.raw`^((${OTHERS.source})(?![a-z])\s*)+`);
