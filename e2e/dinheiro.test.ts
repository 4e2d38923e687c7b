import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';

import type { Browser, Page } from 'playwright-core';

import { today } from '../lib/format/dates';

import { newEmail, openBrowser, phone, startApp, type App } from './app';
import { addMonth, MONTH_CLOCK } from './month';
import { newPerson, type Ask } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** A day on which all happens that can happen to money. Came in: 530 for services, 60 in the shop, 200 beside it. */
async function addDay(ask: Ask): Promise<void> {
  const all = { updated_at: Date.now() };
  const date = today();
  for (const name of ['Ana', 'Bia', 'Eva', 'Fabi', 'Otto']) {
    await ask('POST', 'clients', { id: name, name, phone: '(71) 99999-1234', ...all });
  }
  const done = { ...all, date, time: '09:00', service: 'Corte', value: 100, status: 'Realizado' };
  const deposit = { deposit: 30, deposit_status: 'pago' };
  await ask('POST', 'appointments', { ...done, id: '1', client_id: 'Ana', payment: 'Pago' });
  await ask('POST', 'appointments', { ...done, id: '2', client_id: 'Bia', payment: 'Pendente', ...deposit });
  await ask('POST', 'appointments', { ...done, id: '3', client_id: 'Eva', payment: 'Pago', package_id: 'p' });
  await ask('POST', 'appointments', { ...done, id: '4', client_id: 'Fabi', package_id: 'q' });
  const sold = { ...all, name: 'Pacote', sessions_total: 4 };
  await ask('POST', 'packages', { ...sold, id: 'p', client_id: 'Eva', price: 300, paid: true });
  await ask('POST', 'packages', { ...sold, id: 'q', client_id: 'Fabi', price: 280 });
  const card = { ...all, sold_at: date, amount: 100 };
  await ask('POST', 'gift_cards', { ...card, id: 'g', code: 'VPABCDEFGH', paid: true });
  await ask('POST', 'gift_cards', { ...card, id: 'h', code: 'VPABCDEFGJ', buyer: 'Bia', amount: 150 });
  const member = { plan_name: 'Clube', price: 99, sessions: 2, bill_day: 5, start_date: date };
  await ask('POST', 'club_members', { ...all, ...member, id: 'm', client_id: 'Otto' });
  const sale = { ...all, date, time: '10:00' };
  const item = { productId: 'x', name: 'Xampu', qty: 1, price: 60, cost: 20 };
  await ask('POST', 'sales', {
    ...sale,
    id: '1',
    number: 1,
    items: [item],
    total: 60,
    method: 'pix',
    paid: true,
  });
  await ask('POST', 'sales', { ...sale, id: '2', number: 2, total: 120, method: 'fiado', client_id: 'Eva' });
  const entry = { ...all, date, description: 'Aula', scope: 'negocio', paid: true };
  await ask('POST', 'fin_transactions', { ...entry, id: '1', type: 'receita', amount: 200 });
  await ask('POST', 'fin_transactions', { ...entry, id: '2', type: 'despesa', amount: 150 });
}

/** Figures with their names, however they are laid out; the icons between them are letters of their own. */
const tells = (page: Page, ...texts: string[]) =>
  page.waitForFunction((wanted) => {
    const said = document.body.innerText.replace(/[\u2060\ue000-\uf8ff]/g, '').replace(/\s+/g, ' ');
    return wanted.every((text) => said.includes(text));
  }, texts);

test('every screen tells the same of the money of a month, and what is paid leaves one list for the other', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await addDay(ask);
  const open = (path: string) => page.goto(app.url + path);

  await open('/');
  await button(page, /^Recebido no mês R\$ 530,00/).waitFor();
  await open('/financeiro');
  await tells(page, 'Receita R$ 530,00');
  await tells(page, 'A receber R$ 599,00');
  await open('/pessoal/relatorio');
  await tells(page, 'Lucro do negócio R$ 620,00');
  await open('/contador');
  await tells(page, 'Receita bruta R$ 790,00');
  await open('/pessoal/mei');
  await tells(page, 'Faturamento (serviços + loja + outras) R$ 790,00');
  await open('/assistente');
  await page.getByLabel('Pergunte ou lance um gasto').fill('quem me deve?');
  await tells(page, '4 clientes devem R$ 719,00: Fabi R$ 280,00, Bia R$ 220,00, Eva R$ 120,00 e Otto');
  await page.getByLabel('Pergunte ou lance um gasto').fill('recebi 280 da Fabi no pix');
  await tells(page, 'Fabi · Pacote');
  await press(page, 'Recebi');

  await open('/cobrancas');
  await see(page, '4 pagamentos em aberto');
  await tells(page, 'TOTAL A RECEBER R$ 439,00');
  await press(page, 'Marcar pagamento de Otto como recebido');
  await see(page, '3 pagamentos em aberto');
  await open('/financeiro');
  await tells(page, 'Receita R$ 909,00');
});

const MONTH: [path: string, ...told: string[]][] = [
  [
    '/',
    'RECEBIDO EM MARÇO R$ 774,00 A receber R$ 709,00 Previsto no mês R$ 180,00 Atendimentos 7',
    'R$ 884,00 a receber de 7 clientes',
    '3 clientes faltaram · R$ 60,00 não entraram',
    'R$ 774,00 de R$ 1.000,00 · 77% Previsão: R$ 1.733,00 (a receber R$ 709,00 + agendado R$ 250,00)',
  ],
  ['/cobrancas', 'TOTAL A RECEBER R$ 884,00'],
  ['/financeiro', 'LUCRO DO MÊS R$ 729,00 Receita R$ 774,00 Despesas R$ 45,00 A receber R$ 709,00'],
  ['/relatorio', 'Recebido R$ 774,00 Pendente R$ 709,00'],
  [
    '/pessoal/relatorio',
    'Serviços recebidos R$ 884,00 Vendas da loja R$ 60,00 Outras receitas R$ 245,00',
    'Custo dos produtos − R$ 20,00 Despesas do negócio − R$ 287,00 Lucro R$ 882,00',
    'Entradas R$ 1.000,00 Saídas R$ 300,00 Sobra R$ 700,00',
  ],
  [
    '/contador',
    'Receita bruta R$ 1.079,00 Resultado R$ 732,00',
    'Serviços recebidos R$ 774,00 7 atendimentos · R$ 709,00 a receber',
    'Vendas da loja R$ 60,00 2 vendas · R$ 120,00 fiado Outras receitas R$ 245,00',
    'Custo dos produtos − R$ 60,00 Despesas do negócio − R$ 287,00',
  ],
  [
    '/pessoal/mei',
    'Limite de faturamento 2027 R$ 1.189,00',
    'Serviços R$ 884,00 Loja R$ 60,00 Outras receitas do negócio R$ 245,00',
    'Faturamento (serviços + loja + outras) R$ 1.189,00',
  ],
];

const ANSWERS = [
  ['quem me deve?', '7 clientes devem R$ 884,00: Fabi R$ 280,00, Paula R$ 150,00, Bia R$ 135,00, Eva'],
  ['vou bater a meta?', 'já entrou R$ 774,00 (77%), há R$ 709,00 a receber e R$ 250,00 agendados'],
  ['quanto faturei este mês?', 'R$ 830,00 neste mês: 7 atendimentos (R$ 650,00) e 2 vendas (R$ 180,00)'],
  ['qual meu lucro?', 'lucro estimado de R$ 882,00'],
] as const;

/** Remembers in the page whether its main figure ever was a zero. */
const WATCH_ZEROS = `new MutationObserver(() => {
  window.zeroSeen ||= /(RECEBIDO EM|LUCRO DO|TOTAL A)[^$]*\\$\\s0,00/.test(document.body?.innerText);
}).observe(document, { subtree: true, childList: true, characterData: true })`;

const sawZero = (page: Page) => page.evaluate(() => 'zeroSeen' in window && window.zeroSeen);

test('all screens and the assistant tell the same of a month that is over but for a week', async () => {
  const page = await phone(browser);
  await page.clock.install({ time: MONTH_CLOCK });
  const email = newEmail();
  const ask = await newPerson(app, page, email, ['Negócio de serviços', 'Loja e vendas', 'Minhas finanças']);
  await addMonth(ask);
  const goal = { monthly_goal: 1000, updated_at: MONTH_CLOCK.getTime() + 60_000 };
  await ask('PATCH', 'profiles?onboarded=is.true', goal);
  await page.goto(app.url);
  await tells(page, 'RECEBIDO EM MARÇO R$ 774,00');

  await page.addInitScript({ content: WATCH_ZEROS });
  for (const [path, ...told] of MONTH) {
    await page.goto(app.url + path);
    await tells(page, ...told);
    assert.equal(await sawZero(page), false, path);
  }
  await page.goto(`${app.url}/assistente`);
  for (const [question, answer] of ANSWERS) {
    await page.getByLabel('Pergunte ou lance um gasto').fill(question);
    await tells(page, answer);
  }

  // A new phone tells no amount before all records have come.
  const other = await phone(browser);
  await other.clock.install({ time: MONTH_CLOCK });
  await other.addInitScript({ content: WATCH_ZEROS });
  await other.route(/rest\/v1\/(?!profiles|rpc)/, async (route) => {
    await setTimeout(1000);
    await route.continue();
  });
  await app.signUp(other, email);
  await see(other, 'Seus dados estão chegando a este aparelho…');
  await tells(other, 'RECEBIDO EM MARÇO R$ 774,00');
  assert.equal(await sawZero(other), false);
});
