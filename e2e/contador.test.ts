/*
 * Takes one month through the accountant's screen: closed, downloaded, shared by a link, changed,
 * and at last revoked. The owner's phone and a desktop window stand side by side, and the desktop
 * gets nothing but the address of the link. Visits are written to the backend directly, so the
 * owner's page must be reloaded before it notices a change and refreshes what the link shows. The
 * steps share one month and one link, so their order can't be changed freely.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, before, test } from 'node:test';

import { unzipSync } from 'fflate';
import type { Browser, Page } from 'playwright-core';

import { today } from '../lib/format/dates';

import { openBrowser, phone, startApp, type App } from './app';
import { fillBusiness } from './business';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/**
 * Waits for the download from before the press, so its start is not missed. `path()` resolves once
 * the file is complete, and the bytes are read after that.
 */
async function download(page: Page, name: string | RegExp): Promise<{ name: string; bytes: Buffer }> {
  const [file] = await Promise.all([page.waitForEvent('download'), press(page, name)]);
  return { name: file.suggestedFilename(), bytes: await readFile(await file.path()) };
}

test('a month is closed and changes afterwards; the accountant reads it by a link, until that is revoked', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  // Dated today, so the visit falls in the month that the screen opens with.
  const visit = { date: today(), time: '09:00', value: 80, status: 'Realizado', payment: 'Pago' };
  const later = { updated_at: Date.now() + 60_000 };
  await ask('POST', 'clients', { id: 'ana', name: 'Ana', phone: '', ...later });
  await ask('POST', 'appointments', { id: 'v', client_id: 'ana', service: 'Corte', ...visit, ...later });
  const mei = { mei_enabled: true, das_value: 86.05, das_day: 20, mei_limit: 81_000, prolabore_pct: 50 };
  await ask('POST', 'fin_settings', { id: 'mei', ...mei, reserve_pct: 20, ...later });
  await fillBusiness(app, page, ask);

  await page.goto(`${app.url}/contador`);
  await page.getByLabel('Receita bruta: R$ 80,00').waitFor();
  await see(page, '• DAS do MEI não registrado neste mês');
  await press(page, 'Fechar mês');
  // The unpaid DAS is still listed as pending, so closing asks once more.
  await press(page, 'Fechar assim mesmo');
  await see(page, /^Fechado em /);
  const month = today().slice(0, 7);
  const archive = await download(page, /^Baixar pacote de fechamento de /);
  assert.equal(archive.name, `fechamento-${month}.zip`);
  const files = Object.keys(unzipSync(archive.bytes));
  // Compares the order as well: `unzipSync` gives the entries as they stand in the archive, so a
  // file that is added or moved fails here.
  assert.deepEqual(
    files,
    ['LEIA-ME.txt', 'relatorio.html', 'lancamentos.csv', 'receitas.csv', 'despesas.csv', 'dre.csv'].map(
      (name) => `fechamento-${month}/${name}`,
    ),
  );

  await see(page, /vê também as suas finanças pessoais/);
  await press(page, 'Criar link para o contador');
  const address = await page.getByLabel('Endereço do link do contador').innerText();
  // A wide window without touch layout, and with no person signed in.
  const desk = await phone(browser, { viewport: { width: 1200, height: 800 }, isMobile: false });
  await desk.goto(address);
  await see(desk, 'Studio Ana');
  await see(desk, /^Mês fechado pelo profissional em /);
  const sheet = await download(desk, 'Planilha (1)');
  // The pattern ends with the file: this visit is the last row, the amount is a bare 80, and the
  // line closes with CR and LF.
  assert.match(sheet.bytes.toString(), /;Serviços;Receita;Corte · Ana;Serviços;Pago;80\r\n$/);

  // A visit is added on another phone: the next look at the screen brings the link up to date.
  const second = { ...visit, time: '10:00', value: 20.5, updated_at: Date.now() + 90_000 };
  await ask('POST', 'appointments', { id: 'w', client_id: 'ana', service: 'Barba', ...second });
  // The closed month keeps its 80, so the screen can set it against 80 + 20.50 = 100.50.
  await page.reload();
  await see(page, 'Mudou depois do fechamento:');
  await see(page, 'Receita bruta: R$ 80,00 → R$ 100,50');
  // Must come before the desktop reloads, which would be a second opening.
  await see(page, / aberto 1 vez\(es\), último acesso /);
  // The new sum shows that the owner's reload has updated the shared data under the same address.
  await desk.reload();
  await desk.getByText('R$ 100,50').first().waitFor();

  // A link that can't be asked for is not taken for none, and one that can't be revoked not for revoked.
  await page.route('**/accountant_shares?*', (route) => route.abort());
  // The aborted requests are those of the owner's page alone; the desktop still reaches the
  // backend.
  await press(page, 'Revogar link');
  await press(page, 'Confirmar');
  await see(page, 'Não foi possível revogar agora. Tente de novo.');
  await page.reload();
  await see(page, 'Não foi possível ver se você já tem um link. Confira a internet.');
  // `count()` does not wait, so it comes after the message that shows the screen has settled.
  assert.equal(await button(page, 'Criar link para o contador').count(), 0);
  await page.unroute('**/accountant_shares?*');
  await press(page, 'Tentar de novo');

  await press(page, 'Revogar link');
  await press(page, 'Confirmar');
  await see(page, 'O link anterior foi revogado.');
  // The proof is on the other side: the address that worked before no longer opens the month.
  await desk.reload();
  await see(desk, 'Link indisponível');
});
