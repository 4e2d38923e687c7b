import { BANKS } from '@/lib/extrato/leitura/banks';
import { fold } from '@/lib/format/search';

/** Whom the notice of a bank names: the shop, who was paid, or who paid. */
export function namedIn(text: string, isIncome: boolean): string | undefined {
  if (isIncome) return behind(text, FROM) ?? SENDER.exec(text)?.[1];
  return behind(text, AT) ?? (CARD.test(text) ? besideTheAmount(text) : undefined) ?? behind(text, FROM);
}

/** Money that came in. */
export const INCOME =
  /voc[eê]\s+recebeu|recebeu\s+um\s+pix|\b(?:pix|ted|doc|transfer[eê]ncia|dep[oó]sito)\s.{0,40}?recebid[oa](?!\s+por)|cr[eé]dito\s+(?:de\s+R\$\s*[\d.,]+\s+)?em\s+(?:sua\s+)?conta|foi\s+creditad[oa]|\b(?:te|lhe)\s+(?:enviou|transferiu|mandou|pagou)|(?:enviou|transferiu|mandou|fez)\s.{0,40}\bpa?ra\s+voc[eê]|chegou\s+(?:um|seu)\s+pix|(?:estorno|reembolso)\s+d[ae]\s/i;

/** Names begin with a capital letter or a digit; some banks write all in capitals. */
const AT =
  /(?<![\p{L}\d])(?:(?:em|n[oa]|para|NO\(A\)|pagou|(?<=\d )ao?)|(?:[Ee]stabelecimento|Destino|Favorecido):?)\s+(?=[\p{Lu}\d])/gu;
const FROM = /(?<![\p{L}\d])(?:de|(?:De|Origem|Pagador):)\s+(?=[\p{Lu}\d])/gu;
const SENDER =
  /(?:^|[\n.:!]\s*)(?!Voc)(\p{Lu}[\p{L}.' ]{1,50}?)\s+(?:te\s|lhe\s|enviou|transferiu|mandou|fez)/u;

function behind(text: string, word: RegExp): string | undefined {
  const said = /\p{Ll}/u.test(text)
    ? text
    : text.replace(/\b(?:EM|N[OA]|PARA)\s/g, (lead) => lead.toLowerCase());
  for (const { 0: found, index } of said.matchAll(word)) {
    const name = text.slice(index + found.length).split(END)[0]!;
    if (isName(name)) return name;
  }
  return undefined;
}

/** What ends a name. */
const END =
  /\s{2,}|[\r\n,;:()!·•]|\.(?:\s|$)|\s[-–]\s|\s*(?:\bde\s+)?\bR[$S]\s*\d|\s+\d\d[/.]\d|\s+(?:em\s+\d|n[oa]\s+(?:valor|dia|cart|cr[eé]d|d[eé]b)|para\s+(?:o|a|seu|sua|voc[eê])\s|com\s+(?:o\s|seu\s|cart|final|pix)|(?:[àa]s?)\s+\d|aprovad|foi\s|realizad|efetuad|valor\s|cart[aã]o|cpf|cnpj)/i;

const isName = (text: string): boolean => /\p{L}{2}/u.test(text) && !NO_NAME.test(text);
const NO_NAME =
  /\bfinal\s+\d|^(?:R[$S]\s*\d|\d+\s*x\s+(?:em|no|de|sem)\b|\d+[/:.h]\d|(?:cart[aã]o|cr[eé]dito|d[eé]bito|conta|valor|pix|saldo|aux[ií]lio)(?!\p{L}))/iu;

/** Short messages name the shop beside the amount or the card, without a word that leads to it. */
const CARD = /aprovad|autorizad|\bfinal\s+\d|^(?:compra|transa[cç][aã]o|pagamento|d[eé]bito)\s/i;

const besideTheAmount = (text: string): string | undefined =>
  text
    .split(PARTS)
    .map((part) => part.trim())
    .map((part) => part.slice(LEADING.exec(fold(part))?.[0].length))
    .find((part) => /^[\p{Lu}\d].*\p{L}{2}/u.test(part) && isName(part));

const PARTS =
  /\b(?:[àa]s\s+)?\d\d?[:h]\d\d\S*|\b\d\d\/\d\d\S*|\bR[$S]\s*[\d.,]+|[,;:|\n]|\.(?:\s|$)|\s[-–]\s|\svalor\s/i;

/** What stands before the shop, or in its place, as folded text. */
const LEADING = new RegExp(
  String.raw`^(?:(?:${[
    ...BANKS.map(({ words }) => words.source),
    String.raw`\S+\s+(?:informa|avisa)|compras?|transacao|pagamento|(?:aprovad|autorizad|realizad)[oa]`,
    String.raw`n[oa]|com|d[aeo]|seu|cart(?:ao|oes)(?:\s+\d{4})?|credito|debito|visa|master(?:card)?|elo|seguranca`,
  ].join('|')})(?![a-z])\s*)+`,
);
