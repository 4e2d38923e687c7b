/*
 * Walks new accounts through the first-use steps, each along another path: a manicurist, a
 * household, a shop and a trade in own words. The tests share one app and one browser, but each
 * signs up a person of its own. Besides the screens they check what leaves the phone, by waiting
 * for requests or by asking the backend through `savedRows`.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';

import type { Browser, Request } from 'playwright-core';

import { newEmail, openBrowser, phone, startApp, type App } from './app';
import { press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => {
  [app, browser] = await Promise.all([startApp(), openBrowser()]);
});
// The browser goes first, so that no page is left calling an app that has stopped.
after(async () => {
  await browser.close();
  await app.stop();
});

test('a manicurist signs up, is interrupted, and ends at her first appointment', async () => {
  const page = await phone(browser);
  const email = newEmail();
  await page.goto(`${app.url}/login?modo=criar`);
  await page.getByLabel('Seu nome').fill('Joana Dias');
  await page.getByLabel('E-mail').fill(email);
  await page.getByLabel('Crie uma senha').fill('Unhas-lindas-27');
  await page.getByLabel('Repita a senha').fill('Unhas-lindas-27');
  await press(page, 'Criar conta');
  const code = page.getByPlaceholder('Código do e-mail');
  await code.waitFor();
  await code.fill(await app.mailCode(email));
  // The first one has the login; which of the steps below asks again is a matter of moments.
  const synced = page.waitForRequest((asked) => asked.url().endsWith('/rpc/sync_news'));
  await press(page, 'Confirmar código');

  await see(page, 'PASSO 1 DE 3');
  assert.equal(await page.getByLabel('Seu nome').inputValue(), 'Joana Dias');
  await press(page, 'Manicure');
  // Two quick clicks must count as one: the next screen is step 2, not step 3.
  await page.getByRole('button', { name: 'Continuar' }).dblclick();
  await see(page, 'PASSO 2 DE 3');

  // The reload is the interruption. The step stays at 2 while the total goes from 3 to 4.
  await page.reload();
  await see(page, 'PASSO 2 DE 4');
  const balance = page.getByLabel('Quanto você tem hoje na conta do banco? (R$)');
  await balance.fill('150075');
  await press(page, 'Aluguel');
  await page.getByLabel('Aluguel (R$)').fill('9505');
  await page.getByLabel('Aluguel: vence dia').fill('5');
  await press(page, 'Continuar');
  await see(page, '1 conta(s) fixa(s) cadastrada(s). O app avisa antes de vencer.');
  // Going back after the bill was saved and continuing again must correct that bill, not add
  // another.
  await press(page, 'Voltar');
  await see(page, 'PASSO 2 DE 4');
  // The amounts are now typed with separators: "1.500,75" has to arrive as 1500.75 and "950,50" as
  // 950.5.
  await balance.fill('1.500,75');
  await page.getByLabel('Aluguel (R$)').fill('950,50');
  await press(page, 'Continuar');

  await see(page, 'PASSO 3 DE 4');
  // The trade was chosen before the reload and must have survived it.
  assert.equal(await page.getByRole('button', { name: 'Manicure' }).getAttribute('aria-pressed'), 'true');
  await press(page, 'Continuar');
  await press(page, 'Começar do zero');
  await page.getByRole('button', { name: /^Marcar o 1º atendimento/ }).waitFor();

  const corrected = ({ amount }: Record<string, unknown>) => Number(amount) === 950.5;
  // `savedRows` waits for the corrected amount but returns the whole table, so a second bill would
  // turn up in `others`.
  const [bill, ...others] = await savedRows(await synced, 'fin_bills', corrected);
  // Cuts the day from an ISO date: "2027-03-05" leaves "05", the due day typed above.
  assert.equal(String(bill?.next_due).slice(8), '05');
  assert.equal(others.length, 0);
  const accounts = await savedRows(await synced, 'fin_accounts', () => true);
  // Exactly one account may exist, the one that the bill points to, with the corrected balance.
  assert.deepEqual(
    accounts.map(({ id, opening }) => [id, Number(opening)]),
    [[bill?.account_id, 1500.75]],
  );
});

test('who only keeps the household can skip the rest', async () => {
  const page = await phone(browser);
  await app.signUp(page);
  await see(page, 'PASSO 1 DE 3');
  await press(page, 'Só a vida pessoal');
  await press(page, 'Pular configuração inicial');
  await page.getByRole('button', { name: /^Lançar o 1º gasto/ }).waitFor();
  // A skipped setup must stay skipped after a reload.
  await page.reload();
  await page.getByRole('button', { name: /^Lançar o 1º gasto/ }).waitFor();
  // For this person the general address for an expense has to lead to the personal form.
  await page.goto(`${app.url}/despesa/nova`);
  await page.waitForURL('**/pessoal/lancamento/novo?tipo=despesa');
});

test('a shop begins its days at the till, on every phone', async () => {
  const page = await phone(browser);
  const email = await app.signUp(page);
  await press(page, 'Loja / comércio');
  // Listens before the press, as the response could otherwise come unnoticed. It is awaited before
  // the second phone signs in, which can learn of the shop only from the backend.
  const sent = page.waitForResponse(
    (one) => one.request().method() === 'POST' && one.url().includes('/profiles'),
  );
  await press(page, 'Pular configuração inicial');
  await press(page, 'Fazer depois');
  await page.waitForURL('**/loja');
  await sent;

  const another = await phone(browser);
  await app.signUp(another, email);
  await another.waitForURL('**/loja');
});

test('a shop named in own words gets the texts of its trade, and the examples fill its home', async () => {
  const page = await phone(browser);
  await app.signUp(page);
  await page.getByRole('checkbox', { name: /^Loja e vendas/ }).click();
  await press(page, 'Continuar');
  await press(page, 'Continuar');
  await press(page, 'Outro');
  await page.getByLabel('Qual?').fill('Brechó da Lu');
  // The braces are literal: the request must carry the template with its placeholder, not a
  // finished message. `postData()` is null for requests without a body, hence the empty string.
  const texts = page.waitForRequest((sent) =>
    /Já faz {dias} dias da sua última compra/.test(sent.postData() ?? ''),
  );
  await press(page, 'Continuar');
  await press(page, 'Começar com dados de exemplo');
  await page.waitForURL('**/loja');
  await see(page, 'Dados de exemplo carregados. Apague quando quiser em Ajustes › Dados.');
  await texts;
});

/** What the backend has of the person once the app has sent it, asked for in the name of one of the app's requests. */
async function savedRows(
  asked: Request,
  table: string,
  isSent: (row: Record<string, unknown>) => boolean,
): Promise<Record<string, unknown>[]> {
  // These two headers let the plain `fetch` below ask as the signed-in person. A missing one
  // becomes an empty string.
  const { apikey = '', authorization = '' } = await asked.allHeaders();
  // Mostly at once; what that misses goes with the sync of each minute.
  for (let tries = 0; tries < 150; tries += 1) {
    const answer = await fetch(`${app.url}/rest/v1/${table}`, { headers: { apikey, authorization } });
    const rows = (await answer.json()) as Record<string, unknown>[];
    if (rows.some(isSent)) return rows;
    // 150 pauses of half a second make at least 75 seconds, enough for one sync of each minute to
    // pass.
    await setTimeout(500);
  }
  throw new Error(`It wasn't sent to ${table}`);
}
