/*
 * Builds receipts, quotes, month reports and sale receipts from small records and checks the HTML
 * that comes out. Tests of escaping, colours and line breaks in the code look at the raw HTML. The
 * others go through `textOf`, which drops the head, the drawings and the tags and folds all
 * blanks, line breaks included, into single spaces. The page is then one line, so `.*` in a
 * pattern can reach from one paragraph to a later one and the order of the words is checked too.
 */
import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import { item, sale } from '@/lib/loja/testing/records';

import { monthReportHtml } from './monthReport';
import { quoteHtml } from './quote';
import { receiptHtml, type ReceiptData } from './receipt';
import { saleReceiptHtml } from './saleReceipt';

const receipt: ReceiptData = {
  number: '3F2A9C1B',
  professional: 'Studio <i>Ana</i>',
  client: 'Bia "B" & <b>Cia</b>',
  service: 'Corte',
  value: 1234.56,
  date: '2027-03-04',
  time: '14:30',
};

/**
 * Month 2 is March, and 22:30 is local time. In a zone at least an hour and a half behind UTC, the
 * UTC day is already the 5th, so a quote dated by UTC would fail there. The cast lets optional
 * fields stay out, to show that their absence prints nothing.
 */
const quote = {
  clientName: 'Ana',
  items: [{ desc: 'Trança', qty: 3, price: 12.5 }],
  discount: 0,
  total: 37.5,
  createdAt: new Date(2027, 2, 4, 22, 30).getTime(),
} as Quote;

const figures = { total: 0, noShows: 0, noShowRate: 0, received: 0, pending: 0 };
const month = { ...figures, scheduled: 0, cancelled: 0, atRisk: [] };

/** What is read on the page. */
const textOf = (html: string): string =>
  html
    .slice(html.indexOf('<body>'))
    .replace(/<svg.*?<\/svg>/gs, '')
    .replace(/<[^>]+>/g, ' ')
    .replace(/\s+/g, ' ');

test('what a person typed is printed as it was typed', () => {
  const html = receiptHtml(receipt);
  expect(html).toContain('Bia &quot;B&quot; &amp; &lt;b&gt;Cia&lt;/b&gt;');
  // The page sets its own `<b>` around the client, so the pattern bans just the `<b>` that was
  // typed before "Cia".
  expect(html).not.toMatch(/<i>|<b>Cia/);
  expect(receiptHtml({ ...receipt, number: '</title>' })).toContain('<title>Recibo &lt;/title&gt;</title>');
});

test('a receipt has words for its amount and a line to sign, and no Pix', () => {
  // `paid` is absent and counts as true, which keeps the Pix box away even though a code is given.
  const text = textOf(receiptHtml({ ...receipt, pix: '000201' }));
  expect(text).toContain('Recebi de');
  expect(text).toContain(
    '(mil duzentos e trinta e quatro reais e cinquenta e seis centavos), referente a Corte',
  );
  // The visit has a fixed date, but the day of issue defaults to today, so just its shape can be
  // checked.
  expect(text).toMatch(/PAGO.*04\/03\/2027 às 14:30\..*Emitido em \d\d\/\d\d\/\d{4}/);
  expect(text).not.toMatch(/Pague com Pix|Telefone/);
});

// The blank before the full stop in the last case is what `textOf` leaves of the closing `</b>`
// after the name. Without a recipient there is no tag there, and the full stop follows "Code"
// directly.
test.each([
  [{}, /PENDENTE.*Valor de/, /Pix|signature/],
  [{ pix: '000201' }, /Ler QR Code\. Ou use o Pix copia e cola: 000201/, /Recebedor/],
  [{ pix: '000201', pixRecipient: 'Ana' }, /Ler QR Code · Recebedor: Ana \./, /Recebi/],
])('a charge with %j', (given, shown, absent) => {
  const text = textOf(receiptHtml({ ...receipt, ...given, paid: false }));
  expect(text).toMatch(shown);
  expect(text).not.toMatch(absent);
});

test.each(['-', ' ', ' - '])('a code with %j anywhere is copied whole from a PDF', (sign) => {
  // Moves the sign across the 38 letters that fit on a line. With a "-" after 37 zeros, the first
  // line stops at 37 and the next begins with the "-". With a blank there, it stops at 36, since a
  // line may not begin with a blank either.
  for (let place = 30; place < 45; place++) {
    const pix = `${'0'.repeat(place)}${sign}${'1'.repeat(50)}`;
    const [, code = ''] = /class="code">(.*?)<\/p>/.exec(receiptHtml({ ...receipt, pix, paid: false })) ?? [];
    // Each line is followed by `<br>`, so the split leaves an empty piece at the end.
    const lines = code.split('<br>').filter(Boolean);
    // A global match skips letters it cannot place, so joining the lines again shows whether one
    // was lost.
    expect(lines.join('')).toBe(pix);
    expect(lines.filter((line) => /^\s|[\s-]$/.test(line))).toEqual([]);
  }
});

test('the brand colours the document, but no text in it', () => {
  // The service names the very colour that is the default accent. Swapping colours by replacing
  // text over the whole page would change this word too.
  const paint = { ...receipt, service: 'Pintura #0B7480' };
  const html = receiptHtml({ ...paint, brand: '#2563EB' });
  expect(html).toContain('--accent:#2563EB');
  expect(textOf(html)).toContain('Pintura #0B7480');
  // White is not taken as an accent, and the default stands in for it.
  expect(receiptHtml({ ...paint, brand: '#FFFFFF' })).toContain('--accent:#0B7480');
});

test('a quote has its local day, its lines, and only what there is', () => {
  const text = textOf(quoteHtml(quote, {}));
  expect(text).toMatch(/Orçamento 04\/03\/2027/);
  expect(text).toMatch(/Trança 3 R\$ 12,50 R\$ 37,50/);
  expect(text).not.toMatch(/Subtotal|Aceite|null|undefined|válido/);
  // The subtotal is worked out from the lines, 3 × 12.50 = 37.50, while discount and total are
  // printed as the record has them.
  const cheaper = quoteHtml(
    { ...quote, discount: 7.5, total: 30, validUntil: '2027-03-19' },
    { link: 'x/o/1' },
  );
  expect(textOf(cheaper)).toMatch(
    /válido até 19\/03\/2027.*Subtotal R\$ 37,50 · desconto − R\$ 7,50 R\$ 30,00.*Aceite online: x\/o\/1/,
  );
});

test('an empty month is zeros, not blanks', () => {
  const text = textOf(monthReportHtml(month, { label: 'Março 2027', weeks: [0, 10] }));
  expect(text).toMatch(/Atendimentos 0 Faltas 0 \(0%\) Recebido R\$ 0,00/);
  expect(text).toMatch(/Semana 2 R\$ 10,00/);
  // Without weeks the whole table goes, and its heading is where "SEMANA" stands in capitals.
  expect(textOf(monthReportHtml(month, { label: '' }))).not.toContain('SEMANA');
});

// The change is printed as recorded, not worked out: 50 less 15 would be 35, yet 5 is expected. A
// code is passed in all three cases, but shows just for the sale that is neither paid nor
// cancelled.
test.each([
  [
    { received: 50, change: 5 },
    /^ Minha loja .*Xampu 2 × R\$ 10,00 R\$ 20,00 .*Desconto − R\$ 5,00 Total R\$ 15,00 Pagamento Dinheiro Recebido R\$ 50,00 Troco R\$ 5,00 Obrigado/,
    /CANCELADA|Pix/,
  ],
  [{ method: 'fiado', paid: false }, /Fiado \(pendente\) Cliente Ana Pague com Pix/, /Recebido/],
  [{ method: 'fiado', paid: false, canceled: true }, /VENDA CANCELADA/, /Pague com Pix/],
] as const)('the receipt of a sale with %j', (fields, shown, absent) => {
  const sold = { items: [item({ qty: 2 })], subtotal: 20, discount: 5, total: 15 };
  // The first case has no `method` and so gets no client, which leaves the "Cliente" line out.
  const client = 'method' in fields && 'Ana';
  const text = textOf(
    saleReceiptHtml(sale({ ...sold, ...fields }), { client: client || null, pix: '000201' }),
  );
  expect(text).toMatch(shown);
  expect(text).not.toMatch(absent);
});
