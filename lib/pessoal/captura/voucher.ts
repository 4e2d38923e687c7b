import { detectBank } from '@/lib/extrato/leitura/banks';
import { PARTIES } from '@/lib/extrato/leitura/parties';
import { othersDid } from '@/lib/fala/verbs';
import { fold } from '@/lib/format/search';

/** Between whom money moved, as far as a voucher says it. */
export interface Parties {
  payer?: string;
  payee?: string;
}

/** Who paid and who was paid, by the voucher of a Pix, a transfer or a bill. Receipts of shops are none. */
export function partiesOf(lines: readonly string[]): Parties {
  const text = fold(lines.join('\n'));
  if (!VOUCHER.test(text) || SHOP.test(text)) return {};
  const both = lines.findIndex((line) => /^origem e destino$/i.test(line));
  if (both >= 0) return oneAfterTheOther(lines.slice(both + 1));

  const sections: Section[] = [];
  for (const line of lines) {
    const section = sectionAt(line);
    if (section) sections.push(section);
    else sections.at(-1)?.said.push(line);
  }
  const named = (who: keyof Parties) =>
    sections.filter((section) => section.who === who).flatMap(({ said }) => nameIn(said) ?? [])[0];
  return { payer: named('payer'), payee: named('payee') };
}

/** Whether two writings can mean the same person: banks write the whole name, or what fits of it. */
export function isSamePerson(one: string, other: string): boolean {
  const [fewer = [], more = []] = [namesOf(one), namesOf(other)].sort((a, b) => a.length - b.length);
  return (
    fewer.length > 1 &&
    fewer[0] === more[0] &&
    fewer.every((name) => more.some((longer) => longer.startsWith(name) || name.startsWith(longer)))
  );
}

const namesOf = (name: string): string[] =>
  fold(name)
    .split(/[^a-z]+/)
    .filter((word) => word.length > 1 && !/^d[aeo]s?$/.test(word));

const GAVE = othersDid('give');
const VOUCHER = new RegExp(
  String.raw`comprovante|\bpix\b|transferencia|\bted\b|boleto|voce (?:recebeu|${GAVE})\b`,
);
const SHOP = /nota fiscal|\bnfc?-?e\b|danfe|cupom/;

/** As folded text: "Dados do recebedor", "Conta de origem", "Beneficiário final", "Pagador / Cliente". */
const heading = (...words: string[]) =>
  new RegExp(
    `^(?:(?:dados|nome|conta) d[aeo]s? )?(?:${words.join('|')})(?: (?:original|final|efetiv[oa]))?(?: ?/ ?[a-z]+)*(?![a-z])`,
  );
const HEADINGS = {
  payee: heading(
    PARTIES.payee,
    'quem (?:recebeu|vai receber|esta recebendo)',
    '(?:(?:pag|enviad|transferid)[oa]|transferencia|pagamento|pix) para',
    'para',
  ),
  payer: heading(
    PARTIES.payer,
    `quem (?:fez [oa] \\S+|${GAVE}|vai pagar|esta pagando)`,
    'cliente|debitado de|recebid[oa] de|(?:pag|enviad)[oa] por',
    'de',
  ),
};

/** What stands behind the heading of one party, up to the next. */
interface Section {
  who: keyof Parties;
  said: string[];
}

function sectionAt(line: string): Section | undefined {
  for (const who of ['payee', 'payer'] as const) {
    const { length } = HEADINGS[who].exec(fold(line))?.[0] ?? '';
    const [label, rest] = [line.slice(0, length), line.slice(length)];
    // "Para dúvidas, ligue" and "PARA CONSULTAR" begin a sentence.
    const isSentence =
      !/^\s*(?::|$)/.test(rest) && (!/^ [\p{Lu}\d]/u.test(rest) || /^(?:DE|PARA)$/.test(label));
    if (label && !isSentence) return { who, said: [rest.replace(/^[\s:]+/, '')] };
  }
  return undefined;
}

function nameIn(said: readonly string[]): string | undefined {
  const place = said.findIndex((line) => TITLED.test(line));
  const titled = place < 0 ? undefined : TITLED.exec(said[place]!)?.[1] || said[place + 1];
  return clean(titled ?? said.slice(0, 7).find(isName));
}

/** Where the names stand one below the other, each with its number and its bank. */
function oneAfterTheOther(lines: readonly string[]): Parties {
  const second = lines.slice(lines.findIndex((line) => /^(?:cpf|cnpj)/i.test(line)) + 1);
  return {
    payer: clean(lines.find(isName)),
    payee: clean(second.find((line) => isName(line) && !detectBank([line]))),
  };
}

const TITLED =
  /^(?:nome|raz[aã]o social)(?: ?\/ ?raz[aã]o social)?(?: (?:fantasia|completo|social))?(?! d[aeo] )\s*:?\s*(.*)$/i;

const isName = (line: string): boolean => /\p{L}{2}/u.test(line) && !FIELD.test(fold(line));
const FIELD =
  /^(cpf|cnpj|institui|(banco|bco|conta|data|id)\b|agencia|chave|tipo|realizad|horario|valor|identific|codigo|autentic|numero|r\$)|\b\d\d[/:]\d\d\b|\*\*|••/;

/** Without the number of a one-person company, and the letter of a round picture. */
const clean = (name?: string): string | undefined =>
  name?.replace(/^(?:[\d./-]+|\p{Ll}) (?=\p{Lu})/u, '') || undefined;
