// How banks write names, movements and files.
import { plain, type Day, type Random } from '../records';

export type Bank = 'nubank' | 'itau' | 'bradesco' | 'bb' | 'inter' | 'caixa';
export type Act =
  | 'in'
  | 'out'
  | 'debit'
  | 'boleto'
  | 'invoice'
  | 'salary'
  | 'save'
  | 'back'
  | 'cash'
  | 'loan'
  | 'fee'
  | 'payout'
  | 'refund';
export type Format = 'ofx' | 'csv';
/** A line of a statement: above zero comes in. Some banks write two columns. */
export interface Line {
  day: Day;
  amount: number;
  text: readonly [string, string?];
  part?: string;
}

export const BANKS: Record<Bank, string> = {
  nubank: 'Nubank',
  itau: 'Itaú',
  bradesco: 'Bradesco',
  bb: 'Banco do Brasil',
  inter: 'Inter',
  caixa: 'Caixa',
};
const CODES = { nubank: '0260', itau: '0341', bradesco: '0237', bb: '1', inter: '077', caixa: '0104' };
const SENDERS = [
  'ITAÚ UNIBANCO S.A. (0341)',
  'NU PAGAMENTOS - IP (0260)',
  'BCO BRADESCO S.A. (0237)',
  'PICPAY (0380)',
];

const short = (day: Day) => `${day.slice(8)}/${day.slice(5, 7)}`;

/** Who paid by Pix. Some banks cut names or leave them out. */
export function pixText(bank: Bank | 'masked', name: string, day: Day, r: Random): string {
  const caps = plain(name);
  switch (bank) {
    case 'nubank':
      return `Transferência recebida pelo Pix - ${name.toUpperCase()} - •••.${r.int(100, 999)}.${r.int(100, 999)}-•• - ${r.of(SENDERS)} Agência: ${r.int(1, 9999)} Conta: ${r.int(1000, 99999)}-1`;
    case 'itau':
      return `PIX TRANSF  ${caps.slice(0, 8).padEnd(8)}${short(day)}`;
    case 'bradesco':
      return `TRANSFERENCIA PIX REM: ${caps.slice(0, 20).trim()} ${short(day)}`;
    case 'bb':
      return `Pix - Recebido - ${short(day)} 14:2${r.int(0, 9)} ${caps.slice(0, 14).trim()}`;
    case 'inter':
      return `Pix recebido: "Cp :${r.int(10000000, 99999999)}-${name}"`;
    case 'caixa':
      return 'CRED PIX';
    case 'masked':
      return `PIX RECEBIDO ${caps.split(' ')[0]} ***`;
  }
}

/** Savings, cash and loans are partly from memory. */
export function written(bank: Bank, act: Act, who: string, day: Day, r: Random): Line['text'] {
  const caps = plain(who);
  const [cut, on] = [caps.slice(0, 20).trim(), short(day)];
  const anywhere: Partial<Record<Act, string>> = {
    payout: 'CIELO VENDAS CARTAO 1043',
    loan: 'CREDITO PESSOAL',
    refund: `ESTORNO ${caps}`,
    fee: 'TARIFA PACOTE DE SERVICOS',
  };
  if (bank === 'bb') {
    const time = `${on} 1${r.int(0, 9)}:${r.int(10, 59)}`;
    const own: Partial<Record<Act, Line['text']>> = {
      in: ['Pix - Recebido', `${time} 000${r.int(10000000, 99999999)} ${cut}`],
      out: ['Pix - Enviado', `${time} ${cut}`],
      debit: ['Compra com Cartão', `${time} ${cut}`],
      boleto: ['Pagamento de Boleto', caps],
      invoice: ['Pagto cartão crédito', 'OUROCARD'],
      salary: ['Recebimento de Proventos', caps],
      save: ['Aplicação Poupança', ''],
      back: ['Resgate Poupança', ''],
      cash: ['Saque no TAA', `${time} AG 1234`],
    };
    return own[act] ?? [anywhere[act]!, ''];
  }
  const texts: Record<Exclude<Bank, 'bb'>, Partial<Record<Act, string>>> = {
    nubank: {
      in: pixText('nubank', who, day, r),
      out: pixText('nubank', who, day, r).replace('recebida', 'enviada'),
      debit: `Compra no débito - ${who}`,
      boleto: `Pagamento de boleto efetuado - ${caps}`,
      invoice: 'Pagamento de fatura',
      salary: `Transferência Recebida - ${caps} - 12.345.678/0001-99 - BCO BRADESCO S.A. (0237) Agência: 1234 Conta: 5678-9`,
      save: 'Aplicação RDB',
      back: 'Resgate RDB',
      cash: 'Saque - Banco24Horas',
    },
    itau: {
      in: pixText('itau', who, day, r),
      out: pixText('itau', who, day, r),
      debit: `PAY ${caps.slice(0, 11).trim()} ${on}`,
      boleto: `PAG BOLETO ${cut}`,
      invoice: 'FATURA PAGA ITAU VISA',
      salary: `SALARIO ${caps.slice(0, 12).trim()}`,
      save: 'APLICACAO POUPANCA',
      back: 'RESGATE POUPANCA',
      cash: `SAQUE 24H ${r.int(10000000, 99999999)}`,
    },
    bradesco: {
      in: pixText('bradesco', who, day, r),
      out: pixText('bradesco', who, day, r).replace('REM:', 'DES:'),
      debit: `PIX QR CODE DINAMICO DES: ${cut} ${on}`,
      boleto: `PAGTO ELETRON COBRANCA ${caps}`,
      invoice: 'GASTOS CARTAO DE CREDITO',
      salary: `CREDITO DE SALARIO ${caps}`,
      save: 'APLICACAO POUPANCA',
      back: 'RESGATE POUPANCA',
      cash: 'SAQUE BANCO24HORAS',
    },
    inter: {
      in: pixText('inter', who, day, r),
      out: pixText('inter', who, day, r).replace('recebido', 'enviado'),
      debit: `Compra no debito: "No estabelecimento ${caps}"`,
      boleto: `Pagamento efetuado: "${caps}"`,
      invoice: 'Pagamento efetuado: "Pagamento fatura cartao Inter"',
      salary: `Credito salario: "${caps}"`,
      save: 'Aplicacao: "CDB PORQUINHO BANCO INTER SA"',
      back: 'Resgate: "CDB PORQUINHO BANCO INTER SA"',
      cash: 'Saque: "BANCO24HORAS"',
    },
    caixa: {
      in: 'CRED PIX',
      out: 'ENVIO PIX',
      debit: 'COMPRA ELO',
      boleto: 'PAG BOLETO',
      invoice: 'PAG CARTAO CREDITO',
      salary: 'CRED SALARIO',
      save: 'APLICACAO POUPANCA',
      back: 'RESGATE POUPANCA',
      cash: 'SAQUE ATM',
    },
  };
  return [texts[bank][act] ?? anywhere[act]!];
}

const comma = (amount: number) => amount.toFixed(2).replace('.', ',');
const br = (day: Day) => day.split('-').reverse().join('/');
const digits = (day: Day) => day.replaceAll('-', '');
const hash = (text: string) =>
  [...text]
    .reduce((all, letter) => (Math.imul(all, 31) + letter.charCodeAt(0)) >>> 0, 7)
    .toString(16)
    .padStart(8, '0');
const uuid = (one: Line) =>
  `${hash(JSON.stringify(one))}-0000-4000-8000-${hash(`${one.text}${one.day}`)}0000`;
const number = (text: string) => parseInt(hash(text), 16) % 1000000;

const TABLES: Record<Bank, [head: string, row: (line: Line) => string]> = {
  nubank: [
    'Data,Valor,Identificador,Descrição',
    (one) => `${br(one.day)},${one.amount.toFixed(2)},${uuid(one)},${one.text[0]}`,
  ],
  itau: [
    'data;lançamento;ag./origem;valor (R$);saldos (R$)',
    ({ day, amount, text }) => `${br(day)};${text[0]};;${comma(amount)};`,
  ],
  bradesco: [
    'Data;Histórico;Docto.;Crédito (R$);Débito (R$);Saldo (R$)',
    ({ day, amount, text }) =>
      `${br(day)};${text[0]};${number(text[0] + day)};${amount > 0 ? `${comma(amount)}; ` : ` ;${comma(-amount)}`};`,
  ],
  bb: [
    '"Data","Lançamento","Detalhes","N° documento","Valor","Tipo Lançamento"',
    (one) =>
      `"${br(one.day)}","${one.text[0]}","${one.text[1] ?? ''}","${number(JSON.stringify(one))}","${comma(one.amount)}","${one.amount < 0 ? 'Saída' : 'Entrada'}"`,
  ],
  inter: [
    'Extrato Conta Corrente\nConta ;12345678\n\nData Lançamento;Descrição;Valor;Saldo',
    ({ day, amount, text }) => `${br(day)};${text[0]};${comma(amount)};0,00`,
  ],
  caixa: [
    '"Conta";"Data_Mov";"Nr_Doc";"Historico";"Valor";"Deb_Cred"',
    ({ day, amount, text }) =>
      `"0423";"${digits(day)}";"000000";"${text[0]}";"${Math.abs(amount).toFixed(2)}";"${amount < 0 ? 'D' : 'C'}"`,
  ],
};

/** The file that the bank gives for these lines of an account or a card, which are in order. */
export function fileOf(bank: Bank, isCard: boolean, format: Format, lines: readonly Line[]) {
  const title = ({ text, part }: Line) => {
    if (!part) return text[0];
    const two = part.split('/').map((one) => one.padStart(2, '0'));
    return bank === 'nubank' ? `${text[0]} - Parcela ${part}` : `${text[0]} ${two.join('/')}`;
  };
  if (format === 'csv' && isCard) {
    const head = bank === 'nubank' ? 'date,title,amount' : 'data,lançamento,valor';
    const sum = (amount: number) => (bank === 'nubank' ? (-amount).toFixed(2) : -amount);
    const rows = lines.map((one) => `${one.day},${title(one)},${sum(one.amount)}`);
    return { name: 'fatura.csv', text: [head, ...rows].join('\n') };
  }
  if (format === 'csv') {
    const [head, row] = TABLES[bank];
    const name = bank === 'nubank' ? 'NU_123_01MAR2027_31MAR2027.csv' : 'extrato.csv';
    return { name, text: [head, ...lines.map(row)].join('\n') };
  }
  const nth = (one: Line) => lines.filter(({ day }) => day === one.day).indexOf(one) + 1;
  const idOf = (one: Line) => {
    if (bank === 'nubank') return uuid(one);
    return bank === 'caixa' ? '000000' : digits(one.day) + String(nth(one)).padStart(3, '0');
  };
  const rows = lines.map((one) => {
    const [name, memo] = one.text;
    const text =
      bank === 'bb' && memo !== undefined
        ? `<NAME>${name}<MEMO>${memo}`
        : `<MEMO>${title(one).replaceAll('&', '&amp;')}`;
    const sum = bank === 'bradesco' ? comma(one.amount) : one.amount.toFixed(2);
    return `<STMTTRN><TRNTYPE>${one.amount < 0 ? 'DEBIT' : 'CREDIT'}<DTPOSTED>${digits(one.day)}120000[-3:BRT]<TRNAMT>${sum}<FITID>${idOf(one)}${text}</STMTTRN>`;
  });
  const place = isCard
    ? '<CREDITCARDMSGSRSV1><CCSTMTTRNRS><CCSTMTRS><CURDEF>BRL<CCACCTFROM><ACCTID>7654321</CCACCTFROM>'
    : `<BANKMSGSRSV1><STMTTRNRS><STMTRS><CURDEF>BRL<BANKACCTFROM><BANKID>${CODES[bank]}<ACCTID>1234567<ACCTTYPE>CHECKING</BANKACCTFROM>`;
  const head = 'OFXHEADER:100\nDATA:OFXSGML\nVERSION:102\nENCODING:UTF-8\nCHARSET:NONE\n\n<OFX>';
  return {
    name: 'extrato.ofx',
    text: `${head}${place}<BANKTRANLIST>${rows.join('\n')}</BANKTRANLIST></OFX>`,
  };
}
