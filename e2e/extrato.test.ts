/*
 * Brings bank statements and a card machine's report into the app and checks how they are tied to
 * what is already there: visits, bills, accounts and earlier imports. The same three movements are
 * written once as CSV and once as OFX, so that a repeat can be tried in both formats. Records made
 * directly in the backend set the scene, the screens do the importing, and the backend is asked
 * again where a change has to get that far. Within a test the steps depend on each other, since an
 * import has to be undone before the same file counts as new.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { addDays, fmtBR, type Day } from '../lib/format/dates';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, chooseFile, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/**
 * Amounts are kept with a decimal point, as OFX has them; the CSV gets a comma instead. The first
 * equals the value of Ana's visit and the last the amount of the bill, which is what lets them be
 * matched.
 */
const MOVEMENTS: [description: string, amount: string][] = [
  ['PIX RECEBIDO ANA SOUZA', '120.00'],
  ['SUPERMERCADO BOM PRECO', '-84.90'],
  ['OFICINA DO ZECA', '-200.00'],
];
const csvOf = (day: Day) =>
  [
    'Data;Descrição;Valor',
    ...MOVEMENTS.map(([description, amount]) => `${fmtBR(day)};${description};${amount.replace('.', ',')}`),
  ].join('\n');
/**
 * The position in the list serves as the bank's id for a movement, so the ids stay the same each
 * time the text is made.
 */
const ofxOf = (day: Day) =>
  `<OFX><BANKTRANLIST>${MOVEMENTS.map(
    ([memo, amount], id) =>
      `<STMTTRN><DTPOSTED>${day.replaceAll('-', '')}<TRNAMT>${amount}<FITID>${id}<MEMO>${memo}</STMTTRN>`,
  ).join('')}</BANKTRANLIST></OFX>`;

test('a statement comes in, settles a visit, is known again, and can be taken back', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  const updated_at = Date.now();
  // As the phone has it, whose month is looked at below.
  const day = await page.evaluate(() => new Date().toLocaleDateString('sv'));
  await ask('POST', 'fin_accounts', { id: 'banco', name: 'Banco', updated_at });
  await ask('POST', 'clients', { id: 'ana', name: 'Ana Souza', phone: '', updated_at });
  const visit = { id: 'visita', client_id: 'ana', service: 'Corte', date: day, time: '09:00', value: 120 };
  await ask('POST', 'appointments', { ...visit, status: 'Realizado', payment: 'Pendente', updated_at });
  // Due so late that no import takes the workshop for it.
  const later = addDays(day, 40);
  const bill = {
    id: 'carro',
    name: 'Revisão',
    amount: 200,
    recurrence: 'unica',
    next_due: later,
    updated_at,
  };
  await ask('POST', 'fin_bills', bill);
  const payment = async () => (await ask('GET', 'appointments?select=payment'))[0]?.payment;

  await page.goto(`${app.url}/extrato/importar`);
  await choose(page, csvOf(day));
  await see(page, 'Recebimento de Ana Souza · Corte');
  await see(page, '3/3');
  // The button's name starts with the category the app proposed, so this also checks that the
  // workshop is not yet known.
  await press(page, /^Outros · .+, OFICINA DO ZECA$/);
  await press(page, 'Transporte');
  await press(page, 'Salvar');
  await press(page, 'Importar 3 lançamentos');
  // The one that is linked is Ana's 120,00, which pays her visit.
  await see(page, '3 lançamentos gravados, 1 ligado a recebimentos, contas ou transferências.');

  await choose(page, csvOf(day));
  await see(page, '0/3');
  assert.equal(await page.getByText('Já importado', { exact: true }).count(), 3);
  await press(page, 'Cancelar');
  await page.getByLabel('…ou cole o conteúdo do CSV').fill(ofxOf(day));
  await press(page, 'Ler texto colado');
  await see(page, '0/3');
  // The other format is recognised only as similar, not as the same import, yet none of the three
  // is ticked.
  assert.equal(await page.getByText('Parecido com um lançamento', { exact: true }).count(), 3);
  // The payment has to be seen in the backend first; otherwise the check for "Pendente" after
  // undoing could pass on the state from before the import.
  await until(async () => (await payment()) === 'Pago');
  await page.goto(`${app.url}/fluxo-de-caixa`);
  await press(page, 'DRE do mês');
  await page.getByLabel('Receita bruta: R$ 120,00').waitFor(); // the visit and its payment are one

  await page.goto(`${app.url}/extrato/historico`);
  await page.getByText('extrato.csv').click();
  await press(page, 'Desfazer importação');
  await see(page, 'extrato.csv (desfeita)');
  // Taking the import back must also undo what it settled, not just remove its movements.
  await until(async () => (await payment()) === 'Pendente');

  await page.goto(`${app.url}/extrato/importar`);
  await choose(page, csvOf(day));
  // All three are on offer again, so movements of an undone import no longer count as known.
  await see(page, '3/3');
  await press(page, /^Transporte · .+, OFICINA DO ZECA$/); // as it was taught
  await press(page, 'Outros');
  await press(page, 'Salvar');
  await press(page, 'Importar 3 lançamentos');
  await press(page, 'Pendências');
  // Only the workshop is left open. It is then tied by hand to the bill of the same 200,00, which
  // its late due date had kept out of the automatic match.
  await see(page, '2 conciliados, 1 pendente');
  await press(page, /^OFICINA DO ZECA/);
  await press(page, /^Revisão Conta a pagar/);
  await see(page, 'Conta marcada como paga.');
  await see(page, 'Tudo conciliado');
  await page.goto(`${app.url}/financeiro`);
  await press(page, 'Importar extrato e conciliar');
  await see(page, '3 lançamentos conciliados, 0 pendentes');

  // A file that names its bank finds the account, though another one is older.
  await ask('POST', 'fin_accounts', { id: 'nu', name: 'Nubank', updated_at: Date.now() });
  await page.goto(`${app.url}/extrato/importar`);
  // The account was written to the backend, not on this phone, so the file may only be chosen once
  // the account has arrived here.
  await button(page, 'Nubank').waitFor();
  // Puts a bank code in front of the movements; the text is otherwise the one made above.
  await choose(page, ofxOf(day).replace('<OFX>', '<OFX><BANKACCTFROM><BANKID>0260'));
  await see(page, 'Entra em Nubank. Confira e toque em Importar.');
});

test('the report of a card machine brings sales and fees, and explains what the bank shows', async () => {
  const page = await phone(browser);
  await newPerson(app, page);
  // The Swedish locale writes a date as year-month-day, the form that fmtBR takes.
  const day = await page.evaluate(() => new Date().toLocaleDateString('sv'));
  const income = async () => {
    await page.goto(`${app.url}/fluxo-de-caixa`);
    await press(page, 'DRE do mês');
  };

  await page.goto(`${app.url}/extrato/importar`);
  // The payout is the sale less its fee: 100,00 less 3,19 is 96,81. The report chosen next has to
  // explain exactly this credit.
  await choose(page, `Data;Descrição;Valor\n${fmtBR(day)};CREDITO STONE;96,81`, 'Escolher PDF do extrato');
  await press(page, 'Criar conta do extrato'); // the first file, whatever its kind, makes the account
  await press(page, 'Importar 1 lançamento');
  await see(page, /^1 lançamento gravado/);

  // Chosen as a statement, it is known for what it is.
  await choose(
    page,
    `Data da venda;Valor;Taxa;Líquido;Previsão\n${fmtBR(day)};100,00;3,19;96,81;${fmtBR(day)}`,
  );
  await press(page, 'Importar como vendas da maquininha');
  // 3,19 out of 100,00 is 3,19%, shown with one decimal place as 3,2%.
  await page.getByLabel('Taxas (3,2%): R$ 3,19').waitFor();
  await press(page, 'Stone');
  await press(page, 'Importar 1 venda');
  await see(page, '1 venda gravada; 1 repasse ligado ao extrato. Taxas lançadas como despesa do negócio.');
  await income();
  // The sale counts in full and the payout no longer counts as income; with both, this would read
  // R$ 196,81.
  await page.getByLabel('Receita bruta: R$ 100,00').waitFor();

  await page.goto(`${app.url}/extrato/historico`);
  // Both files have the same name, so the first of the list is taken, which is the report of the
  // sales.
  await page.getByText('extrato.csv').first().click();
  await press(page, 'Desfazer importação');
  await see(page, 'extrato.csv (desfeita)');
  await income();
  await page.getByLabel('Receita bruta: R$ 96,81').waitFor(); // the bank's credit is income again
});

/**
 * Names and types the text as a CSV file whatever it holds, even for the OFX text, so the app has
 * to tell the format from the contents.
 */
function choose(page: Page, text: string, label = 'Escolher arquivo do extrato'): Promise<void> {
  const file = { name: 'extrato.csv', mimeType: 'text/csv', buffer: Buffer.from(text) };
  return chooseFile(page, label, file);
}

/** For what reaches the backend a moment later. */
async function until(isSo: () => Promise<boolean>): Promise<void> {
  // Asks once right away and then every 250 ms, up to 240 waits or about a minute, before it gives
  // up.
  for (let left = 240; !(await isSo()); left--) {
    assert.ok(left > 0, 'It did not reach the backend');
    await new Promise((done) => setTimeout(done, 250));
  }
}
