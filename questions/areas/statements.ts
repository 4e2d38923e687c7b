// Files of banks and card machines: what is read from them, what is new when the same file comes once more after an update,
// and which account the next one goes to. They are the files of `samples`, the examples of the app's own tests as they were
// before, and one month as each bank writes it.
import { createRequire } from 'node:module';

import type { App } from '../app';
import type { Asking } from '../ask';
import { account, card, cents, made, plain, without } from '../records';
import { expectedIn, json, sample, samplesIn } from '../samples';

/** Day of May 2026, amount, kind, who. */
const MONTH: [day: number, amount: number, kind: string, who: string][] = [
  [2, -186.35, 'Compra no débito', 'SUPERMERCADO BOM PRECO'],
  [4, 120, 'Pix recebido', 'ANA SOUZA LIMA'],
  [4, 120, 'Pix recebido', 'ANA SOUZA LIMA'],
  [5, -1400, 'Pix enviado', 'IMOBILIARIA CENTRAL'],
  [5, 4200, 'TED recebida', 'METALURGICA BAHIA LTDA'],
  [8, -150, 'Saque', 'BANCO24HORAS'],
  [11, -247.83, 'Pagamento de conta', 'COELBA'],
  [12, -850, 'Pagamento de fatura', 'CARTAO'],
  [15, -1050.4, 'Pagamento de boleto', 'ESCOLA ARCO IRIS'],
  [20, 1234.56, 'Pix recebido', 'JOSE D AVILA & CIA'],
  [29, -12, 'Tarifa', 'PACOTE DE SERVICOS'],
];

const two = (day: number) => String(day).padStart(2, '0');
const reais = (amount: number) => amount.toLocaleString('pt-BR', { minimumFractionDigits: 2 });
const dotted = (amount: number) => amount.toFixed(2);
const sides = (amount: number, write = reais) => (amount > 0 ? [write(amount), ''] : ['', write(-amount)]);
type Row = (date: string, amount: number, kind: string, who: string, place: number) => string;
const ofx = (bank: string): [string, Row] => [
  `OFXHEADER:100\nDATA:OFXSGML\nCHARSET:1252\n\n<OFX><STMTRS><CURDEF>BRL<BANKACCTFROM><BANKID>${bank}<ACCTID>12345</BANKACCTFROM><BANKTRANLIST>`,
  (date, amount, kind, who, place) =>
    `<STMTTRN>\n<TRNTYPE>${amount < 0 ? 'DEBIT' : 'CREDIT'}\n<DTPOSTED>${date.split('/').reverse().join('')}100000[-03:EST]\n<TRNAMT>${dotted(amount)}\n<FITID>2026050${place}\n<MEMO>${kind.toUpperCase()} ${who}\n</STMTTRN>`,
];
// prettier-ignore
const LAYOUTS: Record<string, [head: string, row: Row]> = {
  'NU_123_01MAI2026_31MAI2026.csv': ['Data,Valor,Identificador,Descrição', (date, amount, kind, who, place) => `${date},${dotted(amount)},6650-ab${place},${kind} - ${who}`],
  'itau.csv': ['Itaú;;;;\nlançamentos;;;;\ndata;lançamento;ag./origem;valor (R$);saldos (R$)', (date, amount, kind, who) => `${date};${kind.toUpperCase()} ${who};;${reais(amount)};`],
  'bradesco.csv': ['Extrato de: Ag: 1 | Conta: 2\nData;Histórico;Docto.;Crédito (R$);Débito (R$);Saldo (R$)', (date, amount, kind, who, place) => `${date};${kind} ${who};${place};${sides(amount).join(';')};1.000,00`],
  'santander.csv': ['Extrato Conta Corrente;;;;;;\nData;Descrição;Docto;Situação;Crédito (R$);Débito (R$);Saldo (R$)', (date, amount, kind, who) => `${date};${kind} ${who};000000;Efetivado;${sides(amount).join(';')};1.000,00`],
  'Extrato banco do brasil.csv': ['"Data","Lançamento","Detalhes","N° documento","Valor","Tipo Lançamento"', (date, amount, kind, who) => `"${date}","${kind}","${date.slice(0, 5)} ${who}","9903","${reais(amount)}","${amount > 0 ? 'Entrada' : 'Saída'}"`],
  'caixa.txt': ['"Conta";"Data_Mov";"Nr_Doc";"Historico";"Valor";"Deb_Cred"', (date, amount, kind) => `"1";"${date.split('/').reverse().join('')}";"000000";"${kind.toUpperCase()}";"${dotted(Math.abs(amount))}";"${amount > 0 ? 'C' : 'D'}"`],
  'Extrato-01-05-2026.csv': [' Extrato Conta Corrente \nConta ;1234\nPeríodo ;01/05/2026 a 31/05/2026\nSaldo ;1.000,00\n\nData Lançamento;Histórico;Descrição;Valor;Saldo', (date, amount, kind, who) => `${date};${kind};${who};${reais(amount)};1.000,00`],
  'c6.csv': ['EXTRATO DE CONTA CORRENTE C6 BANK\n\nData Lançamento,Data Contábil,Título,Descrição,Entrada(R$),Saída(R$),Saldo do Dia(R$)', (date, amount, kind, who) => `${date},${date},${kind},${who},${sides(amount, dotted).map((side) => side || '0.00').join(',')},1000.00`],
  'sicredi.csv': ['Associado: ANA;;;;\nData;Descrição;Documento;Valor (R$);Saldo (R$)', (date, amount, kind, who) => `${date};${kind} ${who};PIX_CRED;${reais(amount)};1.000,00`],
  'sicoob.csv': ['Data;Histórico;Valor;Saldo', (date, amount, kind, who) => `${date};${kind} ${who};${reais(amount)};1.000,00`],
  'picpay.csv': ['Data,Hora,Tipo,Origem / Destino,Valor', (date, amount, kind, who) => `${date},10:20,${kind},${who},"${amount > 0 ? '+' : '−'} R$ ${reais(Math.abs(amount))}"`],
  'minha planilha.csv': ['data;o que foi;valor', (date, amount, kind, who) => `${date};${kind} ${who};${reais(amount)}`],
  'itau.ofx': ofx('0341'),
  'bb.ofx': ofx('1'),
  'caixa.ofx': ofx('0104'),
  'nubank.ofx': ofx('0260'),
};

/** The accounts, then the bank that each file names, if any, with what the person chooses before or for it. */
const NEXT: [about: string, accounts: string, files: string][] = [
  ['three months of the second Nubank account', 'Nubank, Nubank PJ', '> Nubank PJ, nubank, nubank, nubank'],
  ['two files of the first', 'Nubank, Nubank PJ', '> Nubank, nubank, nubank'],
  ['two banks by turns', 'Inter, Inter PJ, C6, C6 PJ', 'inter > Inter PJ, c6 > C6 PJ, inter, c6'],
  ['nothing chosen', 'Itaú, Nubank', 'nubank, itau'],
  ['files that name no bank', 'Itaú, Nubank', '> Nubank, planilha, planilha'],
  ['one account for all', 'Conta', 'itau, nubank'],
];

interface File {
  /** Of a sample, with its folder. */
  name: string;
  text?: string;
  /** Base64. */
  bytes?: string;
}
/** What was imported into an account, or a card. */
interface Entered {
  txs: any[];
  keys: string[];
}

const given = (name: string): File => ({ name, bytes: sample(name).toString('base64') });
const isSales = ({ name }: File) => name.startsWith('sales/');

/** The files, with what the version before makes of them. */
export async function keep({ app }: Pick<Asking, 'app'>): Promise<{ file: File; entered: unknown }[]> {
  const { ACCOUNTS = [], INVOICES = [] } = await app('lib/extrato/testing/bankFiles');
  const files: File[] = [
    ...Object.entries(LAYOUTS).map(([name, [head, row]]) => ({
      name,
      text: [head, ...MONTH.map(([day, ...rest], place) => row(`${two(day)}/05/2026`, ...rest, place))].join(
        '\n',
      ),
    })),
    ...[...expectedIn('statements/'), ...expectedIn('sales/')].map(([name]) => given(name)),
    ...[...ACCOUNTS, ...INVOICES].map(([about, name, file]: [string, string, Uint8Array | string]) => ({
      name: `${name} (${about})`,
      bytes: Buffer.from(file).toString('base64'),
    })),
  ];
  const { read, enter, enterSales } = await reader(app);
  const all = [];
  for (const file of files) {
    const parsed = await Promise.resolve(file)
      .then(read)
      .catch(() => null);
    all.push({ file, entered: parsed?.rows && (isSales(file) ? enterSales(parsed) : await enter(parsed)) });
  }
  return all;
}

export async function questions({ app, ask, check, kept }: Asking): Promise<void> {
  const { read, enter, again, salesAgain } = await reader(app);
  for (const { file, entered } of kept) {
    await ask('read', file.name, async () => {
      const { rows = [], bank, provider, invoice, needsMapping, pdf } = await read(file);
      const lines = rows.map(
        ({ date, amount, gross, net, description, installment, installments, method }: any) =>
          words(date, amount ?? `${gross} ${net} ${method}`, description, installment ?? installments),
      );
      return { bank: bank ?? provider, invoice, asks: needsMapping, 'balance is right': pdf?.checked, lines };
    });
    if (entered)
      await ask('entered twice, if it comes again after the update', file.name, async () =>
        isSales(file) ? salesAgain(await read(file), entered) : again(await read(file), entered),
      );
  }

  for (const [name, lines] of expectedIn<string[]>('statements/'))
    await check('statements, not as they are', name, async () => {
      const parsed = await read(given(name));
      if (parsed.needsMapping) return ['asks for the columns'];
      const entered = await enter(parsed);
      const rest = parsed.rows.map((row: any, place: number) => ({
        ...row,
        what: row.installment ?? whatIs(entered.shown[place]),
      }));
      const missing = without(lines, rest, isLine);
      return [
        ...missing.map((line) => `missing ${line}`),
        ...rest.map(
          (row: any) => `got ${words(row.date, row.amount, row.description, row.what && `= ${row.what}`)}`,
        ),
        !!parsed.invoice !== name.includes('fatura') && 'invoice and statement mixed up',
        missing.length === 0 && parsed.pdf?.checked === false && 'says that the balance is wrong',
        (await enter(parsed, entered)).shown.some(({ dup }: any) => dup !== 'repetido') &&
          'is new a second time',
      ].filter(Boolean);
    });
  for (const [name, { provider, lines, totals }] of expectedIn<Sales>('sales/'))
    await check('reports of card machines, not as they are', name, async () => {
      const got = await read(given(name));
      if (got.needsMapping) return ['asks for the columns'];
      const total = (field: string) => cents(got.rows.reduce((all: number, row: any) => all + row[field], 0));
      const rest = got.rows.map(({ date, gross, fee, net, method, installments, payoutDate }: any) =>
        words(date, gross, `${-fee}`, net, method, `${installments}x`, payoutDate),
      );
      const missing = without(lines ?? [], rest, (line, row: string) => row.startsWith(line));
      return [
        !`${provider}`.split('|').includes(`${got.provider}`) && `provider ${got.provider} for ${provider}`,
        totals &&
          `${total('gross')} ${total('net')}` !== totals &&
          `${total('gross')} ${total('net')} for ${totals}`,
        ...(lines
          ? [...missing.map((line) => `missing ${line}`), ...rest.map((row: string) => `got ${row}`)]
          : []),
      ].filter(Boolean);
    });
  // Several files of one account show some movements more than once, whichever comes first.
  for (const [name, count] of expectedIn<number>('series/'))
    await check('files of one account, with too many entries or too few', name, async () => {
      const files = samplesIn(name);
      const wrong = [];
      for (const order of [files, files.toReversed()]) {
        let entered: Entered | undefined;
        for (const file of order) entered = await enter(await read(given(`${name}/${file}`)), entered);
        const found = entered!.txs.length;
        if (found !== count) wrong.push(`${found} for ${count} (${order.join(', then ')})`);
      }
      return wrong;
    });

  const { suggestFromShared } = await app('lib/pessoal/captura/shared');
  const { parseReceiptText } = await app('lib/pessoal/captura/receipt');
  for (const { id, via, text, today, expect } of json('papers.json') as Paper[]) {
    const isExpense = via === 'expense';
    const look = () =>
      isExpense
        ? parseReceiptText(text, today)
        : suggestFromShared(text, today, { fromImage: via === 'picture', ownName: 'Ana Reis' });
    await ask('vouchers, receipts and notices', id, look);
    await check('vouchers, receipts and notices, not as they are', id, () => {
      const { value, merchant, amount = value, description = merchant ?? '', date, type } = look();
      const day = expect.date ?? (isExpense ? null : today);
      const isOne = (found: unknown, wanted: unknown) => [wanted].flat().includes(found ?? null);
      return [
        !isOne(amount, expect.amount) && `amount ${amount} for ${expect.amount}`,
        !isOne(date, day) && `day ${date} for ${day}`,
        expect.type && type !== expect.type && `${type} for ${expect.type}`,
        expect.who &&
          !new RegExp(expect.who).test(description) &&
          `called "${description}" for ${expect.who}`,
      ].filter(Boolean);
    });
  }
  const next = await chooser(app);
  for (const [about, accounts, files] of NEXT)
    await ask('where the next file goes', about, () => next(accounts.split(', '), files.split(', ')));
}

interface Sales {
  provider: string | null;
  lines?: string[];
  totals?: string;
}
interface Paper {
  id: string;
  /** A shared picture, as the phone recognised its text, a shared text, or the form of an expense. */
  via: 'picture' | 'text' | 'expense';
  text: string;
  today: string;
  /** A list for any of its values. */
  expect: Record<string, any>;
}

const words = (...parts: unknown[]): string => parts.filter(Boolean).join(' ');

/** What a line is beside an income or expense: own money that moves, what a card machine pays out, or a card's invoice. */
const whatIs = ({ type, tag }: any): string | undefined =>
  type === 'transferencia' ? 'transfer' : { payout: 'payout', card_payment: 'invoice' }[tag as string];

/** "2026-10-08 3000 ANA SOUZA = transfer": day, amount, part of the text, and what it is, or which instalment. */
function isLine(line: string, { date, amount, description, what }: any): boolean {
  const [, day, sum, text = '', mark] = /^(\S+) (\S+) ?(.*?)(?: = (.+))?$/.exec(line) ?? [];
  const isSame = date === day && amount === Number(sum) && mark === what;
  return isSame && plain(description).replace(/\s+/g, ' ').includes(plain(text));
}

async function reader(app: App) {
  await (await app('lib/format/zip')).loadZip();
  const { parseStatementFile } = await app('lib/extrato/leitura/parseStatementFile');
  const { parseSalesFile } = await app('lib/extrato/vendas/parseSalesFile');
  const { pdfboxLines, ocrLines } = await app('lib/extrato/pdf/lines');
  const { parsePdfLines } = await app('lib/extrato/pdf/parsePdfLines');
  const { buildPreview } = await app('lib/extrato/conciliacao/preview');
  const { planImport } = await app('lib/extrato/conciliacao/write/planImport');
  const { planSales } = await app('lib/extrato/conciliacao/write/planSales');
  const { salesLines } = await app('lib/extrato/vendas/salesPreview');

  /** Nothing that was noted explains a line: each shows how it is understood by itself. */
  const contextOf = ({ invoice }: any, { txs, keys }: Entered) => ({
    // An earlier app has other names for visits and entries.
    ...{ appts: [], existing: txs },
    ...{ appointments: [], clients: [], sales: [], packages: [], gifts: [], club: [] },
    ...{ expenses: [], cardSales: [], rules: [], bills: [] },
    ...{
      accounts: [account('Conta')],
      cards: [card('Cartão', 5, 15)],
      scope: 'negocio',
      today: '2026-12-05',
    },
    ...{ accountId: invoice ? null : 'Conta', cardId: invoice ? 'Cartão' : null },
    ...{ ownNames: ['Ana Souza Lima'], holder: 'Ana Souza Lima' },
    ...{ txs, knownKeys: new Set(keys) },
  });
  return {
    read({ name, text, bytes }: File): any {
      const file = Buffer.from(text ?? bytes!, text ? 'utf8' : 'base64');
      if (name.endsWith('.pdf.json')) {
        const pdf: { source: string; today: string; pages: object[][] } = JSON.parse(file.toString());
        const linesOf = pdf.source === 'ocr' ? ocrLines : pdfboxLines;
        return parsePdfLines(
          pdf.pages.flatMap((items, place) => linesOf(items, place + 1)),
          pdf,
        );
      }
      const called = name.replace(/.*\/| \(.*/g, '');
      return (isSales({ name }) ? parseSalesFile : parseStatementFile)(
        new Uint8Array(file),
        called,
        () => null,
      );
    },
    async enter(parsed: any, before: Entered = { txs: [], keys: [] }) {
      const context = contextOf(parsed, before);
      const shown = await buildPreview(parsed.rows, context);
      const plan = planImport(shown, context, 'batch', (id: string) => id);
      const changed = new Map<string, any>(plan.txUpdates.map(({ after }: any) => [after.id, after]));
      const txs = [...before.txs.map((one) => changed.get(one.id) ?? one), ...plan.txs];
      return { shown, txs: txs.map((one) => ({ ...made, ...one })), keys: [...before.keys, ...plan.keys] };
    },
    /** What was read wrongly before may come anew. */
    async again(parsed: any, entered: Entered): Promise<string[]> {
      const lines = await buildPreview(parsed.rows, contextOf(parsed, entered));
      const isThere = ({ date, amount }: any) =>
        entered.txs.some((one) => one.date === date && one.amount === Math.abs(amount));
      return lines
        .filter(({ include, row }: any) => include && isThere(row))
        .map(({ row }: any) => words(row.date, row.amount, row.description));
    },
    enterSales({ rows, provider }: any): any[] {
      const context = { provider: provider ?? '', existing: [], txs: [], known: [], firstNumber: 1 };
      return planSales(rows, context, 'batch', (id: string) => id).cardSales;
    },
    salesAgain({ rows, provider }: any, cardSales: any[]): string[] {
      const isThere = (sale: any) =>
        cardSales.some(({ date, gross }) => date === sale.date && gross === sale.gross);
      const known = { cardSales, provider, sales: [], appointments: [], asSales: true, marks: new Map() };
      return salesLines(rows, known)
        .filter((sale: any) => !sale.dup && isThere(sale))
        .map(({ date, gross, net }: any) => words(date, gross, net));
    },
  };
}

/** Goes through the import as a person does: chooses an account, and brings one file after the other. */
async function chooser(app: App) {
  const fromApp = createRequire(`${process.cwd()}/package.json`);
  const { createElement, useState } = fromApp('react');
  const { renderToStaticMarkup } = fromApp('react-dom/server');
  const { useTarget } = await app('components/extrato/importar/useTarget');
  const stores = await app('lib/pessoal/stores');
  const { batches } = await app('lib/extrato/stores');

  return (accounts: string[], files: string[]) => {
    const items = accounts.map((name, place) => ({ ...account(name), createdAt: place }));
    stores.accounts.use = () => ({ items, ready: true });
    stores.cards.use = () => ({ items: [], ready: true });
    const imported: object[] = [];
    batches.use = () => ({ items: [...imported], ready: true });
    const steps = files.flatMap(
      (text): { file?: { bank?: string | null; format: string }; choice?: string }[] => {
        const [name, choice] = text.split(/ ?> /);
        const bank = name === 'planilha' ? null : name;
        const file = name ? { format: 'csv', bank, rows: [], invoice: false } : undefined;
        // Between two files there is none.
        return [...(choice ? [{ file, choice }] : []), ...(file ? [{ file }, {}] : [])];
      },
    );
    const went: string[] = [];
    const Import = () => {
      const [place, setPlace] = useState(0);
      const { file, choice } = steps[place] ?? {};
      const target = useTarget(file, 'negocio');
      if (place === steps.length) return null;
      if (choice) target.choose(choice);
      else if (file) {
        went.push(`file ${went.length + 1}: ${target.id}`);
        target.onDone?.();
        const source = file.bank ?? file.format;
        if (target.id)
          imported.push({ source, accountId: target.id, undone: false, createdAt: imported.length });
      }
      setPlace(place + 1);
      return null;
    };
    renderToStaticMarkup(createElement(Import));
    return went;
  };
}
