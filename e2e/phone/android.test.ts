/*
 * Runs the built Android app against the simulated phone and a local backend, one journey a test.
 * signIn gives a phone together with its storage, and a second start with that storage acts as the
 * app being closed and opened again. Tests look into the storage for what leaves the screen, such
 * as widgets and shared files, and end by checking that the phones they still use have gathered no
 * failures.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';

import { allRoutes } from '../routes';

import { phones, until } from './journey';

const { start, signIn } = phones();

test('a link signs in, every built screen opens, and the next start needs no network', async () => {
  const { phone, storage } = await signIn('joana@example.com');

  await phone.open('cliente/novo');
  await phone.type('Nome *', 'Ana Prado');
  await phone.type('WhatsApp *', '71999990000');
  await phone.press('Salvar');
  await phone.see('Histórico (0)');

  await phone.open('agendamento/novo');
  await phone.press('Ana Prado');
  await phone.type('Serviço', 'Corte');
  await phone.press('Salvar');
  await phone.press('Cancelar');

  for (const route of allRoutes()) {
    await phone.open(route);
    // Checked after each screen, with the route as the message, so a failure names the screen that
    // caused it.
    assert.deepEqual(phone.failures, [], route);
  }

  // Each request of the second start fails, so the client seen there can only come from the
  // storage.
  const offline = async () => {
    throw new Error('Unable to resolve host');
  };
  const again = await start({ storage, request: offline, link: 'velmora://clientes' });
  await again.see('Ana Prado');
});

test('the widgets show the day until the person signs out, and what other apps share opens', async () => {
  const { phone, storage } = await signIn('eva@example.com');
  await phone.open('agendamento/novo');
  await phone.type('Buscar cliente', 'Bia Reis');
  await phone.press('Cadastrar "Bia Reis" e escolher');
  await phone.type('Serviço', 'Corte');
  // The last minute of the day keeps the visit ahead, as the widget for the next one needs.
  await phone.type('Hora', '2359');
  await phone.press('Salvar');
  const shows = (widget: string, text: string) => storage.widgets.get(widget)?.includes(text) ?? false;
  await until(() => shows('Hoje', 'Bia · Corte') && shows('Atalhos', 'Próximo 23:59 · Bia'));

  // Emptied so that the texts found below must have been drawn by the second start.
  storage.widgets.clear();
  const again = await start({ storage, shared: { type: 'image/jpeg', file: 'content://fotos/recibo' } });
  again.askForWidget('Hoje');
  // Asserted without until: the widget has to be drawn by the time askForWidget returns.
  assert.ok(shows('Hoje', 'Bia · Corte'));
  await again.press('Revisar e salvar');
  await again.press('Salvar');
  await again.open('/lancamentos');
  // The shop's name is what imageText in native.ts reads from any picture, so it shows that the
  // shared receipt became an entry.
  await again.see('MERCADO SOL');

  await again.open('ajustes/conta');
  await again.press('Sair da conta');
  await until(() => shows('Hoje', 'Abra o app para carregar sua agenda') && shows('Atalhos', 'Velmora'));
  assert.deepEqual([...phone.failures, ...again.failures], []);
});

test('a backup comes back whole, from a file and from the cloud', async () => {
  const { phone, storage } = await signIn('iris@example.com');
  await phone.open('cliente/novo');
  await phone.type('Nome *', 'Ana Conceição');
  await phone.type('WhatsApp *', '71999990000');
  await phone.press('Salvar');
  await phone.see('Histórico (0)');

  await phone.open('ajustes/dados');
  await phone.press('Fazer backup agora');
  // The day is taken in UTC, and the name of the file has to agree with it.
  const day = new Date().toISOString().slice(0, 10);
  await phone.press(/Baixar backup de/);
  // Sharing happens after the press has returned, and reading the copy too early would parse the
  // text 'undefined'.
  await until(() => storage.sent.size > 0);
  const copy = JSON.parse(String(storage.sent.get(`velmora-backup-${day}.json`)));
  assert.equal(copy.clients[0].name, 'Ana Conceição');

  await phone.press('Exportar backup completo');
  await phone.see(/^Backup salvo: 1 cliente/);
  // The phone's picker gives the last file in the storage, so the export has to be written before
  // this step.
  await phone.press('Restaurar backup');
  await phone.press('Juntar com os dados atuais');
  await phone.see(/^Backup restaurado \(juntou\): 1 cliente/);
  assert.deepEqual(phone.failures, []);
});

test('a bar code reader that types into the discount puts its product into the cart', async () => {
  const { phone } = await signIn('rita@example.com');
  await phone.open('produto/novo');
  await phone.type('Nome', 'Lâmpada');
  await phone.type('Código de barras', '78936683');
  await phone.type('Preço de venda (R$)', '12,50');
  await phone.press('Cadastrar produto');
  await phone.open('vender');
  await phone.press(/^Adicionar Lâmpada/);
  await phone.type('Desconto (R$)', '2,90');
  // A pause parts the discount typed by hand from the scan into the same field.
  await wait(400);
  await phone.scanInto('Desconto (R$)', '78936683');
  // Two lamps at 12,50 make 25,00, less 2,90 leaves 22,10. The total shows that the scan added a
  // lamp and left the discount as it was.
  await phone.press('Ver carrinho: 2 itens, R$ 22,10, Pix');
  assert.deepEqual(phone.failures, []);
});

test('whoever is new comes to the sign-in screen, and back to its form from the terms', async () => {
  const phone = await start();
  await phone.press('Criar conta nova');
  await phone.type('Seu nome', 'Joana');
  await phone.open('termos');
  await phone.see('Seus dados');
  // The first step back leads from the terms to the form, the second from the form to the sign-in
  // screen, where an account can be created again.
  await phone.pressBack();
  await phone.see('Repita a senha');
  await phone.pressBack();
  await phone.press('Criar conta nova');
  assert.deepEqual(phone.failures, []);
});
