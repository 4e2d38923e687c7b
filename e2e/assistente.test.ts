/*
 * Types sentences into the assistant and the voice screen and checks what each becomes once
 * confirmed: an expense, a booking, a debt, a payment. The steps share one account, and later
 * questions are answered from the sums that earlier steps recorded, so changing an amount or the
 * order changes the expected answers.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('a sentence becomes an entry, another one a booking, once they are confirmed', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  const rule = { kind: 'categoria', match: 'tinta', scope: 'pessoal', enabled: true };
  await ask('POST', 'auto_rules', { id: 'tinta', ...rule, updated_at: Date.now() });
  await ask('POST', 'fin_cards', { id: 'roxo', name: 'Roxo', updated_at: Date.now() });
  await page.goto(`${app.url}/assistente`);
  const field = page.getByLabel('Pergunte ou lance um gasto');
  await field.fill('gastei 30 no mercado');
  await see(page, '− R$ 30,00');
  // Two quick clicks must record one entry: a second would make the answer below R$ 60,00 instead
  // of R$ 30,00.
  await button(page, 'Lançar').dblclick();
  await see(page, 'Lançado: Gasto de R$ 30,00 em Mercado.');
  await field.fill('qto gastei com mercado hj');
  await see(page, 'Você gastou R$ 30,00 com Mercado hoje (100% dos gastos).');
  await press(page, 'Ver lançamentos');
  await see(page, 'Mercado');

  await page.goto(`${app.url}/agendamento/novo`);
  await page.getByLabel('Buscar cliente').fill('Lívia Torres');
  await press(page, 'Cadastrar "Lívia Torres" e escolher');
  await button(page, 'Trocar').waitFor();
  await page.goto(`${app.url}/voz`);
  await page.getByLabel('Ou digite o comando').fill('agendar Lívia amanhã às 15h');
  await see(page, 'Cliente: Lívia Torres');
  await see(page, 'Horário: 15:00');
  await press(page, 'Confirmar');
  await button(page, 'Trocar').waitFor();
  await see(page, 'Lívia Torres');
  assert.equal(await page.getByLabel('Hora', { exact: true }).inputValue(), '15:00');

  await page.goto(`${app.url}/assistente`);
  await field.fill('a Lívia levou um bolo de 140 fiado');
  await press(page, 'Anotar fiado');
  await see(page, 'Fiado anotado: Lívia Torres deve R$ 140,00.');
  // The name is misspelt on purpose, so the payment has to be tied to Lívia by hand before it is
  // confirmed.
  await field.fill('recebi 40 da Lívea');
  await see(page, '+ R$ 40,00');
  await press(page, 'É pagamento de Lívia Torres');
  await press(page, 'Recebi');
  await field.fill('gastei 20 de tinta');
  await press(page, 'Negócio'); // by hand, whatever the rule says
  await press(page, 'Lançar');
  await field.fill('gastei 90 de gasolina no cartão');
  // The entry must have its card before it is confirmed, or the R$ 90,00 would be missing from the
  // card's total.
  await button(page, 'Cartão Roxo').waitFor();
  await press(page, 'Lançar');
  await field.fill('quanto gastei no cartão');
  await see(page, 'Você gastou R$ 90,00 no cartão neste mês.');
  await field.fill('me lembra toda segunda às 7 de levar o lixo');
  await see(page, /às 07:00 · só uma vez/);
  // Only the paint counts here: the choice by hand has won over the rule that puts 'tinta' under
  // 'pessoal'.
  await field.fill('quanto gastei no negócio hoje');
  await see(page, 'Você gastou R$ 20,00 no negócio hoje.');
  await page.goto(`${app.url}/voz`);
  await page.getByLabel('Ou digite o comando').fill('quem me deve');
  // 140 on credit less the 40 received leaves 100. The `\s` also matches a no-break space after
  // the currency sign.
  await see(page, /^1 cliente deve R.\s100,00: Lívia/);
});
