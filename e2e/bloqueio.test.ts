/*
 * Checks that a locked area stays hidden and that a deleted account leaves nothing behind. The
 * first test sets a PIN through the screens and tries to get round it; the second writes a lock
 * straight into the browser's storage for one area after another and compares the open screens
 * with the table `SHOWN`; the third deletes an account that is open on two phones. The app and the
 * browser are shared, but each test signs up an account of its own.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { addDays, today } from '../lib/format/dates';
import { dayIn, monthOf, shiftMonth } from '../lib/format/months';

import { newEmail, openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => {
  [app, browser] = await Promise.all([startApp(), openBrowser()]);
});
after(async () => {
  await browser.close();
  await app.stop();
});

async function type(page: Page, pin: string) {
  for (const digit of pin) await press(page, digit);
}

test('a PIN keeps an area to its owner, whatever a stranger tries', async () => {
  // Kept in a variable because the same person signs in again at the end, after forgetting the
  // PIN.
  const email = newEmail();
  const page = await phone(browser);
  await newPerson(app, page, email);
  await page.goto(`${app.url}/ajustes/bloqueio`);
  await page.getByLabel('Bloqueio de Serviços').getByRole('button', { name: 'PIN' }).click();
  await type(page, '4711');
  await press(page, 'Continuar');
  // A keyboard will do as well.
  await page.keyboard.type('4711');
  await press(page, 'Salvar PIN');
  await see(page, 'PIN de Serviços salvo.');

  await page.goto(`${app.url}/clientes`);
  await see(page, 'Serviços bloqueado');
  assert.equal(await page.getByText('Clientes').first().isVisible(), false);
  // The first four wrong tries only say so; the fifth starts a waiting time, whose seconds vary,
  // hence the pattern.
  for (let tries = 1; tries <= 5; tries++) {
    await type(page, '1234');
    await see(page, tries < 5 ? 'PIN incorreto.' : /^Muitas tentativas\. Tente em \d+ s\.$/);
  }
  // The waiting time must outlast a reload, or starting the app anew would give five more tries.
  await page.reload();
  await see(page, /^Muitas tentativas/);
  await press(page, 'Ir para outra área');
  await page.waitForURL(`${app.url}/pessoal`);
  // Neither does another way lead to the clients.
  for (const path of ['lembretes-amanha', 'busca', 'contador']) {
    await page.goto(`${app.url}/${path}`);
    await see(page, 'Serviços bloqueado');
  }
  // The alerts of all areas leave out those of a locked one.
  await page.goto(`${app.url}/notificacoes`);
  await button(page, /^Serviços bloqueado/).click();
  await see(page, 'Esqueci o PIN');
  await page.goto(`${app.url}/agenda`);

  await press(page, 'Esqueci o PIN');
  await press(page, 'Sair e entrar de novo');
  await button(page, 'Entrar com Google').waitFor();
  // Signing in again by e-mail proves who the owner is, and the clients then open without a PIN.
  await app.signUp(page, email);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Cadastre seu primeiro cliente');
});

/** What open screens say of each area, beside what is always there; some say it to a sentence. */
const SHOWN: [path: string, always: string, texts: Texts, sentence?: string][] = [
  [
    '/notificacoes',
    'Lembretes agendados no celular',
    { servicos: 'Marina Duarte', loja: 'Xampu Aurora', pessoal: 'Aluguel Zeta' },
  ],
  ['/insights', 'Calculado no seu aparelho', { servicos: 'Saúde do negócio', loja: 'Xampu Aurora' }],
  ['/lembretes', 'Novo lembrete', { pessoal: 'Aluguel Zeta' }],
  ['/ajustes/meta', 'Salvar meta', { servicos: 'R$ 1.100,00' }],
  ['/assistente', 'Como funciona', { servicos: 'R$ 70,00 a receber', pessoal: 'Aluguel Zeta' }],
  ['/assistente', 'Entendi um lançamento', { pessoal: 'Banco Lagoa' }, 'gastei 30 no mercado'],
  ['/assistente', 'A receber', { servicos: 'Marina R$ 70,00' }, 'quem me deve'],
  ['/voz', 'Horário: 15:00', { servicos: 'Cliente: Marina Duarte' }, 'agendar Marina amanhã às 15h'],
  ['/resumo-do-dia', 'Entrou hoje', { servicos: 'Atendimentos realizados', pessoal: 'Saldo nas contas' }],
];
/**
 * An area without an entry has no text to check on that screen.
 */
type Texts = { [Area in LockedArea]?: string };
const AREA = { servicos: 'Serviços', loja: 'Loja', pessoal: 'Pessoal' };
type LockedArea = keyof typeof AREA;
/**
 * Matches the card of an open area that has its figures; the lookahead turns down one that reads
 * 'bloqueado'. Shop cards are left out, and whichever area is locked, Pessoal or Serviços is still
 * open to match.
 */
const FIGURES = /^(Pessoal|Serviços): (?!bloqueado)\w.+ Abrir área$/;

test('a locked area shows nothing of itself on the screens that stay open, and the others all of theirs', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page, undefined, ['Negócio de serviços', 'Loja e vendas']);
  const updated_at = Date.now();
  const lastMonth = dayIn(shiftMonth(monthOf(today()), -1), 10);
  const visit = { client_id: 'marina', time: '10:00', service: 'Corte', status: 'Realizado', updated_at };
  const client = { id: 'marina', name: 'Marina Duarte', phone: '', updated_at };
  // The stored row comes back with the `user_id`, which is part of the key under which the lock is
  // kept.
  const [marina] = await ask('POST', 'clients', client);
  // Only the visit of yesterday makes the R$ 70,00 to receive: the one of last month is paid, and
  // tomorrow's is still just booked, or the sum would be R$ 140,00.
  await ask('POST', 'appointments', [
    { ...visit, id: 'paid', date: lastMonth, value: 3000, payment: 'Pago' },
    { ...visit, id: 'open', date: addDays(today(), -1), value: 70, payment: 'Pendente' },
    { ...visit, id: 'next', date: addDays(today(), 1), value: 70, payment: 'Pendente', status: 'Agendado' },
  ]);
  const goods = { name: 'Xampu Aurora', price: 10, cost: 9, min_stock: 5 };
  await ask('POST', 'products', { id: 'xampu', ...goods, updated_at });
  for (const name of ['Banco Lagoa', 'Carteira'])
    await ask('POST', 'fin_accounts', { id: name, name, updated_at });
  const bill = { name: 'Aluguel Zeta', amount: 900, recurrence: 'mensal', next_due: addDays(today(), 2) };
  await ask('POST', 'fin_bills', { id: 'aluguel', ...bill, updated_at });
  // A business entry that names the client, so it must disappear from the personal side too when a
  // business area is locked.
  const pix = { description: 'Pix de Marina', amount: 51, type: 'receita', scope: 'negocio', paid: true };
  await ask('POST', 'fin_transactions', { id: 'pix', date: today(), ...pix, updated_at });

  for (const area of Object.keys(AREA) as LockedArea[]) {
    // The lock is written first and the page loaded after it, because the app finds it when it
    // starts. Each round overwrites the same key, so the area of the round before is open again.
    await page.evaluate(lockWithFinger, [`area_lock:${String(marina!.user_id)}`, area] as const);
    await page.goto(`${app.url}/tudo`);
    await button(page, `${AREA[area]}: bloqueado. Abrir área`).waitFor();
    // The cards of the open areas get their figures when the day is worked out.
    await button(page, FIGURES).first().waitFor();
    assert.equal(await page.getByText('Hoje na sua vida').count(), 0);
    for (const [path, always, texts, sentence] of SHOWN) {
      // Moves on without a reload, so the screens are drawn by the app that started with this
      // lock.
      await page.evaluate(openInside, path);
      if (sentence) await page.getByRole('textbox').last().fill(sentence);
      // Splits the row: the text of the locked area must be absent, those of the others must be
      // there. With 'loja' locked, '/notificacoes' has to show Marina Duarte and Aluguel Zeta but
      // not Xampu Aurora.
      const { [area]: hidden, ...others }: Texts = texts;
      for (const text of [always, ...Object.values<string>(others)])
        await page.getByText(text).locator('visible=true').first().waitFor();
      // `count` does not wait, so it comes after the expected texts have appeared; on a screen
      // still loading it would be 0 for the wrong reason. It also counts elements that are present
      // but not visible.
      if (hidden) assert.equal(await page.getByText(hidden).count(), 0, `${path}: ${hidden}`);
    }
    if (area !== 'pessoal') {
      await page.evaluate(openInside, '/lancamentos');
      await see(page, 'Lançamentos do negócio');
      assert.equal(await page.getByText('Pix de Marina').count(), 0);
      await page.evaluate(openInside, '/pessoal/lancamento/pix');
      await see(page, 'Lançamento do negócio');
    }
    await page.evaluate(openInside, '/ajustes/meus-dados');
    await press(page, area === 'servicos' ? /^Apagar clientes/ : /^Levar meus dados/);
    await see(page, `${AREA[area]} bloqueado`);
  }
});

test('a deleted account is gone, on all its phones and in the backend, for whoever comes next', async () => {
  const [page, tablet] = [await phone(browser), await phone(browser)];
  const email = newEmail();
  const ask = await newPerson(app, page, email);
  const marina = { id: 'marina', name: 'Marina Duarte', phone: '(71) 98888-1234', updated_at: Date.now() };
  await ask('POST', 'clients', [marina]);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Marina Duarte');
  await app.signUp(tablet, email);
  await tablet.goto(`${app.url}/clientes`);
  await see(tablet, 'Marina Duarte');

  await page.goto(`${app.url}/ajustes/conta`);
  await press(page, 'Excluir minha conta');
  const word = page.getByRole('textbox', { name: 'Digite EXCLUIR para confirmar' });
  // Small letters are not enough, while spaces around the right word do no harm.
  await word.fill('excluir');
  assert.equal(await button(page, 'Excluir conta definitivamente').isDisabled(), true);
  await word.fill(' EXCLUIR ');
  await press(page, 'Excluir conta definitivamente');
  await button(page, 'Entrar com Google').waitFor();
  // Asks the backend itself with the access of the deleted account, and no client is left.
  assert.deepEqual(await ask('GET', 'clients'), []);
  await tablet.reload();
  await see(tablet, 'Esta conta foi excluída');
  await press(tablet, 'Entendi');
  await button(tablet, 'Entrar com Google').waitFor();

  // The next person uses the same phone, so clients still stored there would show up on this
  // screen.
  await newPerson(app, page);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Cadastre seu primeiro cliente');
});

/** Runs in the page: the next start finds this area locked, and no other. */
async function lockWithFinger([key, area]: readonly [string, string]) {
  const opening = indexedDB.open('velmora');
  // The handler is set in the same turn as the opening, so the event cannot come before it.
  await new Promise((done) => (opening.onsuccess = done));
  const writing = opening.result.transaction('entries', 'readwrite');
  writing.objectStore('entries').put(JSON.stringify({ areas: { [area]: { mode: 'bio' } } }), key);
  // Waits until the write is committed, as the caller loads the page right after this.
  await new Promise((done) => (writing.oncomplete = done));
  opening.result.close();
}

/** Runs in the page: goes to a screen without starting the app anew. */
function openInside(path: string) {
  // `pushState` fires no event of its own, so the router is told by a `popstate` sent by hand.
  history.pushState(null, '', path);
  dispatchEvent(new PopStateEvent('popstate'));
}
