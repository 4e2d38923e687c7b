/*
 * Fills one month with known records and checks that the screens and the assistant give amounts
 * that agree. Each address in `MONTH` is opened anew and its figures are awaited, while a watcher
 * in the page notes whether a main figure was ever shown as zero. Then two debts are paid, one
 * through the assistant and one in the list, and the totals must follow. Last, a second phone gets
 * the records late and may show no amount until they are there. Clocks on both phones are set to
 * `MONTH_CLOCK`, so the month stays the same.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';

import type { Browser, Page } from 'playwright-core';

import { newEmail, openBrowser, phone, startApp, type App } from './app';
import { addMonth, MONTH_CLOCK } from './month';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** Figures with their names, however they are laid out; the icons between them are letters of their own. */
const tells = (page: Page, ...texts: string[]) =>
  page.waitForFunction((wanted) => {
    // Icons go first, and then each run of spaces shrinks to one: an icon between two spaces
    // leaves both behind. Non-breaking spaces within amounts become plain ones, too.
    const said = document.body.innerText.replace(/[\u2060\ue000-\uf8ff]/g, '').replace(/\s+/g, ' ');
    return wanted.every((text) => said.includes(text));
  }, texts);

/**
 * The figures hang together, so a changed record moves several of them. On the first screen 774 +
 * 709 + 250 gives the forecast of 1.733; in the personal report 884 + 60 + 245 - 20 - 287 gives
 * the profit of 882; for the accountant 1.079 - 60 - 287 gives 732.
 */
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

/**
 * The flag stays true once it is set, and counts as false while nothing has been noted. The
 * pattern runs from the heading to the next dollar sign: "RECEBIDO EM MARÇO R$ 0,00" is found, but
 * a zero further down is not.
 */
const sawZero = (page: Page) => page.evaluate(() => 'zeroSeen' in window && window.zeroSeen);

test('all screens tell the same of a month, and what is paid leaves one list for the other', async () => {
  const page = await phone(browser);
  await page.clock.install({ time: MONTH_CLOCK });
  const email = newEmail();
  const ask = await newPerson(app, page, email, ['Negócio de serviços', 'Loja e vendas', 'Minhas finanças']);
  await addMonth(ask);
  // A minute past the set clock, so this change is newer than whatever carries its starting time.
  const goal = { monthly_goal: 1000, updated_at: MONTH_CLOCK.getTime() + 60_000 };
  await ask('PATCH', 'profiles?onboarded=is.true', goal);
  await ask('POST', 'fin_settings', {
    id: 'mei',
    mei_enabled: true,
    mei_limit: 81_000,
    updated_at: MONTH_CLOCK.getTime(),
  });
  await page.goto(app.url);
  await button(page, /^Recebido no mês R\$ 774,00/).waitFor();

  // Added only after the records have shown up on this phone. It works from the next load on, and
  // each address starts with a fresh flag.
  await page.addInitScript({ content: WATCH_ZEROS });
  for (const [path, ...told] of MONTH) {
    await page.goto(app.url + path);
    await tells(page, ...told);
    assert.equal(await sawZero(page), false, path);
  }
  await page.goto(`${app.url}/assistente`);
  for (const [question, answer] of ANSWERS) {
    // The answer comes while the question is merely typed: nothing is pressed to send it.
    await page.getByLabel('Pergunte ou lance um gasto').fill(question);
    await tells(page, answer);
  }

  await page.getByLabel('Pergunte ou lance um gasto').fill('recebi 280 da Fabi no pix');
  await tells(page, 'Fabi · Pacote');
  await press(page, 'Recebi');
  await page.goto(`${app.url}/cobrancas`);
  await see(page, '7 pagamentos em aberto');
  // 884 less the 280 just received. The next payment is 99, which leaves 505, and the income
  // becomes 774 + 280 + 99 = 1.153.
  await tells(page, 'TOTAL A RECEBER R$ 604,00');
  await press(page, /^Marcar pagamento de Otto como recebido/);
  await see(page, '6 pagamentos em aberto');
  await tells(page, 'TOTAL A RECEBER R$ 505,00');
  await page.goto(`${app.url}/financeiro`);
  await tells(page, 'Receita R$ 1.153,00');

  // A new phone tells no amount before all records have come.
  const other = await phone(browser);
  await other.clock.install({ time: MONTH_CLOCK });
  await other.addInitScript({ content: WATCH_ZEROS });
  // The profile and function calls pass at once and the other records come a second late. That
  // leaves time in which a zero could show.
  await other.route(/rest\/v1\/(?!profiles|rpc)/, async (route) => {
    await setTimeout(1000);
    await route.continue();
  });
  await app.signUp(other, email);
  await see(other, 'Seus dados estão chegando a este aparelho…');
  await tells(other, 'RECEBIDO EM MARÇO R$ 1.153,00');
  assert.equal(await sawZero(other), false);
});
