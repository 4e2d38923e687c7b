/*
 * Drives the Android app through `phones()` at its borders with the system: the intents that open
 * it, and the phone's contacts and permissions. Both tests begin with `signIn` and keep its
 * `storage`. The first hands it to later starts, the second changes it under the running app.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';

import { phones } from './journey';

const { start, mailedLink, signIn } = phones();

const RECEIPT = { type: 'image/jpeg', file: 'content://fotos/recibo' };

test('what opens the app arrives also when Android had ended it, and once', async () => {
  const { storage } = await signIn('vera@example.com');
  const shared = await start({ storage, endedAfter: { link: 'velmora://clientes' }, shared: RECEIPT });
  await shared.press('Revisar e salvar');

  // The link must win over the share that opened the app last time.
  const later = await start({ storage, endedAfter: { shared: RECEIPT }, link: 'velmora://agendamento/novo' });
  await later.see('Novo agendamento');
  // `see` ends at its first match, so only a second look after a pause shows that nothing has
  // replaced the screen.
  await wait(1500);
  await later.see('Novo agendamento');

  const link = await mailedLink('zeca@example.com');
  const returned = await start({ endedAfter: { link: 'velmora://clientes' }, link });
  await returned.press('Pular configuração inicial');
});

test('one contact with an odd date costs nobody else their place or birthday', async () => {
  const { phone, storage } = await signIn('olga@example.com');
  // Four kinds of birthday: ISO, with slashes, missing and empty. All four must still count as new
  // contacts.
  storage.contacts.push(
    { name: 'Ana Prado', phone: '71999990001', birthday: '1990-03-05' },
    { name: 'Bia Reis', phone: '71999990002', birthday: '05/03/1990' },
    { name: 'Caio Luz', phone: '71999990003' },
    { name: 'Davi Sá', phone: '71999990004', birthday: '' },
  );
  await phone.open('contatos');
  await phone.press('Permitir e ver meus contatos');
  await phone.see('4 contatos · 4 novos');

  await phone.open('cliente/novo');
  await phone.press('Escolher um contato');
  await phone.press('Salvar');
  await phone.see('Davi Sá');

  // Takes back the earlier yes and makes the next answer a no.
  storage.permissions.given.clear();
  storage.permissions.allows = false;
  await phone.open('cliente/novo');
  await phone.press('Escolher um contato');
  await phone.see(/^A permissão de Contatos está desligada/);
  assert.deepEqual(phone.failures, []);
});
