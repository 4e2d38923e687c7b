import { fold } from '@/lib/format/search';

/** What a verb tells of the money of whoever does it. */
export type VerbKind =
  /** It is gone: "gastei 50". */
  | 'spend'
  /** Somebody else has it now: "a Lívia passou 50". By such a verb clients pay. */
  | 'give'
  /** The same, and it will come back. */
  | 'lend'
  /** And this had come before. */
  | 'refund'
  /** What was owed is paid: a bill, a visit, a sale on credit. */
  | 'settle'
  /** It lies in another account of the same person: "guardei 50 na poupança". */
  | 'move'
  /** It comes back from there, or out of the bank: "tirei 50 da poupança". */
  | 'draw'
  | 'buy'
  /** Who does it has the thing, and may pay later: "a Rita levou um creme". */
  | 'take'
  /** Who does it leaves the thing to somebody: "deixei uma blusa com a Rita". */
  | 'hand'
  | 'sell'
  /** There is more of it: "recebi 50". */
  | 'earn'
  /** Of that, what somebody else gives: "recebi 50 da Rita". */
  | 'get'
  /** The money does it by itself: "caiu 50", "saiu 50". */
  | 'come'
  | 'leave'
  /** What the app is asked to do: "anota 30 de gasolina", "marca a Lívia amanhã". */
  | 'note'
  | 'book'
  /** Either: "bota 30 de gasolina", "bota a Lívia amanhã". */
  | 'put'
  /** What was noted is wrong: "apaga o gasto de 45". The latter is also said of other things: "troca o pneu". */
  | 'undo'
  | 'change';

/** Each verb stands here once. */
const VERBS: [verbs: string, kinds: VerbKind[]][] = [
  ['pagar quitar', ['spend', 'give', 'settle']],
  ['acertar', ['give', 'settle']],
  ['dar deixar', ['spend', 'give', 'hand']],
  ['entregar', ['hand']],
  ['mandar enviar', ['spend', 'give', 'move', 'hand']],
  ['transferir', ['spend', 'give', 'move']],
  ['passar depositar', ['give', 'move']],
  ['adiantar', ['spend', 'give']],
  ['devolver', ['spend', 'give', 'refund']],
  ['fazer', ['give', 'take', 'hand']],
  ['comprar', ['spend', 'buy', 'take']],
  ['levar', ['take', 'hand']],
  ['pegar', ['take']],
  ['emprestar', ['spend', 'lend']],
  ['gastar torrar desembolsar parcelar abastecer encher almoçar jantar', ['spend']],
  ['botar colocar pôr', ['spend', 'move', 'put']],
  ['guardar aplicar investir', ['move']],
  ['sacar resgatar retirar', ['draw']],
  ['receber', ['earn', 'get']],
  ['ganhar faturar', ['earn']],
  ['vender', ['earn', 'sell']],
  ['entrar cair', ['come']],
  ['sair custar', ['leave']],
  ['lançar anotar registrar adicionar', ['note']],
  ['marcar agendar encaixar reservar', ['book']],
  ['apagar anular cancelar deletar estornar excluir remover corrigir desfazer', ['undo']],
  ['tirar', ['draw', 'change']],
  ['alterar mudar trocar esquecer', ['change']],
];

const IRREGULAR: Record<string, string> = {
  dar: 'dei demos deu deram',
  fazer: 'fiz fizemos fez fizeram',
  pôr: 'pus pusemos pôs puseram',
};
const PAST = { ar: 'ei amos ou aram', er: 'i emos eu eram', ir: 'i imos iu iram' };

/** "Pagar", "paguei" and "pague" sound alike. */
const hard = (stem: string): string => stem.replace(/g$/, 'gu').replace(/c$/, 'qu');

/** I, we, she, they. */
function pastOf(verb: string): string[] {
  const irregular = IRREGULAR[verb];
  if (irregular) return fold(irregular).split(' ');
  const [stem, end] = [verb.slice(0, -2), verb.slice(-2) as keyof typeof PAST];
  const [first = '', ...others] = PAST[end].split(' ');
  return [(end === 'ar' ? hard(stem) : stem) + first, ...others.map((one) => stem + one)].map(fold);
}

const verbsOf = (kinds: readonly VerbKind[]): string[] =>
  VERBS.filter(([, all]) => kinds.some((kind) => all.includes(kind))).flatMap(([verbs]) => verbs.split(' '));

/** Each of these gives one form of the verbs of some kinds, as the alternatives of a pattern for bare text. */
type Form = (...kinds: VerbKind[]) => string;

/** "Paguei", "pagamos". */
export const iDid: Form = (...kinds) =>
  verbsOf(kinds)
    .flatMap((verb) => pastOf(verb).slice(0, 2))
    .join('|');

/** "Pagou", "pagaram"; of money "caiu", "caíram". */
export const othersDid: Form = (...kinds) =>
  verbsOf(kinds)
    .flatMap((verb) => pastOf(verb).slice(2))
    .join('|');

/** "Pagar": the words before it tell whether it was done. */
export const toDo: Form = (...kinds) => fold(verbsOf(kinds).join('|'));

const ORDERS: Record<string, string> = {
  excluir: 'exclui exclua',
  corrigir: 'corrige corrija',
  desfazer: 'desfaz desfaça',
  pôr: 'põe ponha',
};
/** Without its accent "pôr" is another word: "vendi por 30". */
const isVerb = (form: string): boolean => form !== 'por';

/** "Marca", "marque", "marcar". */
export const order: Form = (...kinds) =>
  verbsOf(kinds)
    .flatMap((verb) => {
      const stem = verb.slice(0, -2);
      const regular = verb.endsWith('ar') ? [`${stem}a`, `${hard(stem)}e`] : [`${stem}e`, `${stem}a`];
      return [...(ORDERS[verb]?.split(' ') ?? regular), verb];
    })
    .map(fold)
    .filter(isVerb)
    .join('|');

/** "Pagar", "pagando" and "pagou", each with "paguei". */
const MINE = new Map(
  verbsOf(['give', 'spend', 'earn']).flatMap((verb) => {
    const [i = '', , she = ''] = pastOf(verb);
    return [verb, `${verb.slice(0, -1)}ndo`, she].flatMap((form) => [
      [form, i] as const,
      [fold(form), i] as const,
    ]);
  }),
);
const DONE = new RegExp(
  String.raw`\b(?:acab(?:ei|amos)(?: de)?|tive(?:mos)? (?:que|de)|precis(?:ei|amos)|fui|fomos|voc[eê]) (${[...MINE.keys()].join('|')})\b`,
  'gi',
);
const BY_ITS_NAME: [name: RegExp, verb: string][] = [
  [/\bfiz uma compra\b/i, 'comprei'],
  [
    /\b(?:fiz|enviei) uma? (?:pix|transfer[eê]ncia|dep[oó]sito)\b|\b(?:pix|transfer[eê]ncia) enviad[oa]\b/i,
    'transferi',
  ],
  [/\b(?:pix|transfer[eê]ncia)( de r\$ ?[\d.,]+)? recebid[oa]\b/i, 'recebi pix$1'],
];

/** "Tive que pagar 60", "acabei pagando 60" and the "Você pagou 60" of a bank are "paguei 60". */
export const plainly = (sentence: string): string =>
  BY_ITS_NAME.reduce(
    (said, [name, verb]) => said.replace(name, verb),
    sentence.replace(DONE, (said, verb: string) => MINE.get(verb.toLowerCase()) ?? said),
  ).replace(/ no valor(?= de )/i, '');
