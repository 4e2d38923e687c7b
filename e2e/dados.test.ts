/*
 * Checks that records kept on a phone outlast lost connections, changes of account, second tabs,
 * busy or full storage, closed files and killed pages. The tests share one app and one browser;
 * most add clients through the helpers further down and then look for the names on the screen. Two
 * pages of one context act as tabs that share storage, while another `phone` stands for another
 * device. Where a failure can't be caused from outside, code is put into the page or into the
 * thread of its database, and this has to happen before the step it disturbs.
 */
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { press } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

const see = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor();
/**
 * Also content when nothing matches at all, so it proves something only once the text, or the page
 * it would stand on, has been seen.
 */
const gone = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor({ state: 'hidden' });

test('what is typed without a connection waits on the phone, and is on the other one a moment later', async () => {
  const page = await phone(browser);
  const email = await signUp(page);
  await page.goto(`${app.url}/clientes`);
  await addClient(page, 'Ana Lima');
  await page.goto(`${app.url}/ajustes/offline`);
  await press(page, 'Sincronizar agora');
  await see(page, 'Tudo sincronizado.');
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Ana Lima');

  await page.context().setOffline(true);
  for (const name of ['Bia Reis', 'Caio Dias', 'Duda Melo']) await addClient(page, name);
  await see(page, '3 alterações guardadas no aparelho, enviadas quando a conexão voltar.');

  // Comes in with the same address while the first phone is still offline, so it can have only
  // what was synchronized before.
  const other = await phone(browser);
  await app.signUp(other, email);
  await other.goto(`${app.url}/clientes`);
  await see(other, 'Ana Lima');

  await page.context().setOffline(false);
  await gone(page, /guardadas no aparelho/);
  // This page has not been loaded again since: the new clients reach it while it is open.
  await see(other, 'Duda Melo');
});

test('two people on one phone each find their own clients, also when it stops between them', async () => {
  const page = await phone(browser);
  const ana = await signUp(page);
  await page.goto(`${app.url}/clientes`);
  await addClient(page, 'Cliente da Ana');

  const bia = await signUp(page);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Cadastre seu primeiro cliente');
  await addClient(page, 'Cliente da Bia');

  // The page closes while the data of the first account is being put back in place.
  const returning = app.signUp(page, ana).then(() => page.goto('about:blank'));
  await returning;
  await page.goto(`${app.url}/clientes`);
  // Looked for first: on a list that is still empty, the absence of the other client would prove
  // nothing.
  await see(page, 'Cliente da Ana');
  await gone(page, 'Cliente da Bia');

  await app.signUp(page, bia);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Cliente da Bia');
  await gone(page, 'Cliente da Ana');
});

test('one tab has the data; another says so, can take it over, and has it once the first is closed', async () => {
  const page = await phone(browser);
  await signUp(page);
  await page.goto(`${app.url}/clientes`);
  await addClient(page, 'Ana Lima');

  // A page of the same context is a tab of the same browser and finds the same storage.
  const second = await page.context().newPage();
  await second.goto(`${app.url}/clientes`);
  await see(second, 'O Velmora está aberto em outra aba');
  await press(second, 'Usar nesta aba');
  await see(second, 'Ana Lima');
  await see(page, 'O Velmora está aberto em outra aba');
  await second.close();
  // Nothing is tapped here: the first tab takes the data back by itself when the second closes.
  await see(page, 'Ana Lima');
});

test('a tab with something half typed is taken over only by who has read of it', async () => {
  const page = await phone(browser);
  await signUp(page);
  await page.goto(`${app.url}/clientes`);
  await page.getByRole('button', { name: /^(Novo cliente|Cliente)$/ }).click();
  await page.getByLabel('Nome *').fill('Ana');
  const second = await page.context().newPage();
  await second.goto(`${app.url}/clientes`);
  await press(second, 'Usar nesta aba');
  // The first tap only brings this warning, and the form in the other tab stays open. The second
  // button takes the data over in spite of it.
  await see(second, /um formulário que ainda não foi salvo/);
  await see(page, 'Salvar');
  await press(second, 'Usar nesta aba mesmo assim');
  await see(page, 'O Velmora está aberto em outra aba');
});

test('a page that is reloaded in the midst of long work finds its data again', async () => {
  const page = await phone(browser);
  // Must come before the first address is opened, because such a script takes effect when a
  // document is loaded.
  await page.addInitScript(keepLastOrder);
  await signUp(page);
  await page.goto(`${app.url}/clientes`);
  await addClient(page, 'Ana Lima');
  // Counts to a thousand million to keep the database busy. The query may hold no single quote, as
  // it is put between single quotes below.
  const count =
    'with recursive n(i) as (select 1 union all select i + 1 from n where i < 1e9) select max(i) from n';
  // Takes the last message as a pattern and changes its id, type and source. Nobody waits for an
  // answer, so the reload comes while the counting goes on.
  await page.evaluate(
    `database.postMessage({ ...last, id: -1, type: 'exec', data: { ...last.data, source: '${count}' } })`,
  );
  await page.reload();
  await see(page, 'Ana Lima');
});

test('what a full device refuses stays typed, and is kept once there is room', async () => {
  const page = await phone(browser);
  await signUp(page);
  await page.goto(`${app.url}/clientes`);
  await addClient(page, 'Ana Lima');
  // The room ends before a change, while the journal is written, and when half of it is in the file.
  for (const [writes, name] of ['Bia Reis', 'Caio Dias', 'Duda Melo'].entries()) {
    await fillClient(page, name);
    // Lets 0, 7 and 14 writes through in the three rounds; the next write fails.
    await page.workers()[0]!.evaluate(fillDevice(writes * 7));
    await press(page, 'Salvar');
    await see(page, 'O aparelho não guardou');
    // The real write has to be back before the next round, or `fillDevice` would take the refusing
    // one for the original.
    await page.workers()[0]!.evaluate('makeRoom()');
    // Nothing is typed again in between: the form must still hold the name and the number.
    await press(page, 'Salvar');
    await backToClients(page, name);
    // The next one is refused anew, with the same words.
    await page.getByText('O aparelho não guardou').waitFor({ state: 'detached' });
  }
  await page.reload();
  await see(page, 'Duda Melo');
  // One client from before and three from the loop. The anchors keep a number such as 14 from
  // passing.
  await see(page, /^4 cadastrados$/i);
});

test('a page whose files the phone has closed in the background keeps the next client at the first tap', async () => {
  const page = await phone(browser);
  const note = `const { getSize } = FileSystemSyncAccessHandle.prototype;
    globalThis.files = new Set();
    FileSystemSyncAccessHandle.prototype.getSize = function () { files.add(this); return getSize.call(this); }`;
  await page.addInitScript(() => {
    // Keeps the connection that last began a transaction, so that the test can close it later.
    const { transaction } = IDBDatabase.prototype;
    IDBDatabase.prototype.transaction = function (...args) {
      Object.assign(globalThis, { settings: this });
      return transaction.apply(this, args);
    };
  });
  await signUp(page);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Cadastre seu primeiro cliente');
  // Scripts added to a page don't run in its workers, so this goes in once the thread exists. Each
  // file is noted when its size is asked for, which is why a client is added right after.
  await page.workers()[0]!.evaluate(note);
  await addClient(page, 'Ana Lima');
  await fillClient(page, 'Bia Reis');
  // The form is already filled in when the files and the connection are closed, so saving is the
  // first thing to meet them in that state.
  await page.workers()[0]!.evaluate('for (const file of files) file.close()');
  await page.evaluate('settings.close()');
  await page.waitForTimeout(1500);
  // Tapped once. `backToClients` would wait in vain if this tap only brought up an error and left
  // the form open.
  await press(page, 'Salvar');
  await backToClients(page, 'Bia Reis');
  await page.reload();
  await see(page, 'Bia Reis');
});

/** Runs in the thread of the database: so many writes have room still, and then none until `makeRoom`. */
const fillDevice = (writes: number) => `{
  const files = FileSystemSyncAccessHandle.prototype;
  const { write } = files;
  let left = ${writes};
  files.write = function (...args) {
    if (left-- > 0) return write.apply(this, args);
    throw new DOMException('No space available', 'QuotaExceededError');
  };
  globalThis.makeRoom = () => void (files.write = write);
}`;

/** Runs in the page: keeps the thread of its database at hand, and what that was last told. */
function keepLastOrder() {
  // Held before it is replaced, since the new function still has to send. Both globals are set
  // first, so they describe the message now on its way.
  const send = Worker.prototype.postMessage;
  Worker.prototype.postMessage = function (this: Worker, last: unknown) {
    Object.assign(globalThis, { database: this, last });
    send.call(this, last);
  };
}

/** A new account past its first steps. */
async function signUp(page: Page): Promise<string> {
  const email = await app.signUp(page);
  await press(page, 'Pular configuração inicial');
  // The next step often opens an address, which could cut this change of page short.
  await page.waitForURL((address) => address.pathname !== '/onboarding');
  return email;
}

/** From the list of clients and back to it. */
async function addClient(page: Page, name: string): Promise<void> {
  await fillClient(page, name);
  await press(page, 'Salvar');
  await backToClients(page, name);
}

/**
 * Expects the list of clients on the screen and leaves the form open, so that a test can disturb
 * the device before saving.
 */
async function fillClient(page: Page, name: string): Promise<void> {
  // The first one is written down from the empty list.
  await page.getByRole('button', { name: /^(Novo cliente|Cliente)$/ }).click();
  await page.getByLabel('Nome *').fill(name);
  // The same number for each client: the names alone tell them apart.
  await page.getByLabel('WhatsApp *').fill('71988887766');
}

async function backToClients(page: Page, name: string): Promise<void> {
  // The form goes away only when saving has worked. After that the page of the client is open, one
  // step from the list.
  await page.getByLabel('Nome *').waitFor({ state: 'detached' });
  await press(page, 'Voltar');
  await see(page, name);
}

test('what was saved is there, also when the page is left in the same moment, or its tab killed', async () => {
  const page = await phone(browser);
  await signUp(page);
  const fillIn = async (name: string) => {
    await page.goto(`${app.url}/produtos`);
    await press(page, 'Novo produto');
    await page.getByLabel('Nome').fill(name);
    await page.getByLabel('Preço de venda (R$)').fill('40');
  };
  await fillIn('Tinta 6.0');
  // Waited for in advance, as the reload starts inside the next call.
  const reloaded = page.waitForEvent('load');
  // Click and reload happen in one go within the page. A tap from outside would give the app time
  // to finish saving.
  await page.getByRole('button', { name: 'Cadastrar produto' }).evaluate((save) => {
    save.dispatchEvent(new MouseEvent('click', { bubbles: true }));
    location.reload();
  });
  await reloaded;
  await fillIn('Tinta 7.0');
  await press(page, 'Cadastrar produto');
  // This address kills the process of the tab. Opening it therefore fails, and that failure is
  // expected.
  await page.goto('chrome://crash').catch(() => undefined);

  const next = await page.context().newPage();
  await next.goto(`${app.url}/produtos`);
  await see(next, 'Tinta 6.0');
  await see(next, 'Tinta 7.0');
});
