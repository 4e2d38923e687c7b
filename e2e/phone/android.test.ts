import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { after, before, test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';

import { startServer } from '../../backend/src/server';
import { allRoutes } from '../routes';

import { emptyStorage } from './native';
import { startPhone } from './phone';

let server: Awaited<ReturnType<typeof startServer>>;
let code: string;
before(async () => {
  server = await startServer({ port: 0 });
  // The settings of a build are written into its code: scripts/android.mjs leaves names in their place.
  code = readFileSync(process.env.BUNDLE ?? '', 'utf8')
    .replaceAll('https://backend.example', server.url)
    .replaceAll('backend-key', server.backend.keys.publishable);
});
after(() => server.close());

test('a link signs in, every built screen opens, and the next start needs no network', async () => {
  const storage = emptyStorage();
  const phone = await startPhone({ code, storage, link: await mailedLink('joana@example.com') });
  await phone.press('Pular configuração inicial');
  await phone.see('Último passo');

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
    assert.deepEqual(phone.failures, [], route);
  }

  const offline = async () => {
    throw new Error('Unable to resolve host');
  };
  const again = await startPhone({ code, storage, request: offline, link: 'velmora://clientes' });
  await again.see('Ana Prado');
});

test('the phone announces visits, follows them when they are moved or cancelled, and is silent without its person', async () => {
  const storage = emptyStorage();
  const phone = await startPhone({ code, storage, link: await mailedLink('rita@example.com') });
  await phone.press('Pular configuração inicial');
  await phone.see('Último passo');
  await phone.open('agendamento/novo');
  await phone.type('Buscar cliente', 'Bia Reis');
  await phone.press('Cadastrar "Bia Reis" e escolher');
  await phone.press('Amanhã');
  await phone.press('Salvar');
  const titles = () => [...storage.notices.values()].map(({ title }) => title);
  await until(() => titles().some((title) => /^Em 2 horas .+ Bia Reis$/.test(title)));
  await phone.press('Cancelar');

  const id = [...storage.notices.keys()].find((key) => key.endsWith('-2h'))?.slice(0, -3);
  await phone.open(`agendamento/novo?id=${id}`);
  await phone.type('Hora', '2345');
  await phone.press('Salvar');
  await until(() => titles().includes('Em 2 horas (23:45): Bia Reis'));

  await phone.open('ajustes/notificacoes');
  await phone.press('Ativar e reagendar lembretes');
  await phone.see('Ativo: lembretes agendados neste aparelho (funcionam sem internet).');
  assert.equal(storage.allowsNotices, true);

  await phone.open(`agendamento/${id}`);
  await phone.press('Cancelado');
  await until(() => !titles().some((title) => title.endsWith('Bia Reis')));

  await until(() => titles().includes('Resumo do dia'));
  await phone.open('ajustes/conta');
  await phone.press('Sair da conta');
  await until(() => titles().length === 0);
  assert.deepEqual(phone.failures, []);
});

test('the reminders of an account leave the phone with it', async () => {
  const storage = emptyStorage();
  const phone = await startPhone({ code, storage, link: await mailedLink('lia@example.com') });
  const titles = () => [...storage.notices.values()].map(({ title }) => title);
  const remind = async () => {
    await phone.press('Pular configuração inicial');
    await phone.see('Último passo');
    await phone.open('lembretes');
    await phone.type('O que lembrar', 'ligar para a Bia amanhã às 9');
    await phone.press('Criar lembrete');
    await until(() => titles().includes('Lembrete') && titles().includes('Resumo do dia'));
  };
  await remind();
  await phone.open((await mailedLink('nina@example.com')).replace('velmora://', ''));
  await until(() => !titles().includes('Lembrete'));
  await remind();

  await phone.open('ajustes/conta');
  await phone.press('Excluir minha conta');
  await phone.type('Digite EXCLUIR para confirmar', 'EXCLUIR');
  await phone.press('Excluir conta definitivamente');
  await until(() => titles().length === 0);
  assert.deepEqual(phone.failures, []);
});

test('the widgets show the day until the person signs out, and what other apps share opens', async () => {
  const storage = emptyStorage();
  const phone = await startPhone({ code, storage, link: await mailedLink('eva@example.com') });
  await phone.press('Pular configuração inicial');
  await phone.see('Último passo');
  await phone.open('agendamento/novo');
  await phone.type('Buscar cliente', 'Bia Reis');
  await phone.press('Cadastrar "Bia Reis" e escolher');
  await phone.type('Serviço', 'Corte');
  await phone.type('Hora', '2359');
  await phone.press('Salvar');
  const shows = (widget: string, text: string) => storage.widgets.get(widget)?.includes(text) ?? false;
  await until(() => shows('Hoje', 'Bia · Corte') && shows('Atalhos', 'Próximo 23:59 · Bia'));

  storage.widgets.clear();
  storage.shared = JSON.stringify({ type: 'image/jpeg', file: 'content://fotos/recibo' });
  const again = await startPhone({ code, storage });
  again.askForWidget('Hoje');
  assert.ok(shows('Hoje', 'Bia · Corte'));
  await again.press('Revisar e salvar');
  await again.press('Salvar');
  await again.open('/lancamentos');
  await again.see('MERCADO SOL');

  await again.open('ajustes/conta');
  await again.press('Sair da conta');
  await until(() => shows('Hoje', 'Abra o app para carregar sua agenda') && shows('Atalhos', 'Velmora'));
  assert.deepEqual([...phone.failures, ...again.failures], []);
});

test('a copy in the cloud comes back whole', async () => {
  const storage = emptyStorage();
  const phone = await startPhone({ code, storage, link: await mailedLink('iris@example.com') });
  await phone.press('Pular configuração inicial');
  await phone.see('Último passo');
  await phone.open('cliente/novo');
  await phone.type('Nome *', 'Ana Conceição');
  await phone.type('WhatsApp *', '71999990000');
  await phone.press('Salvar');
  await phone.see('Histórico (0)');

  await phone.open('ajustes/dados');
  await phone.press('Fazer backup agora');
  const day = new Date().toISOString().slice(0, 10);
  await phone.press(/Baixar backup de/);
  await until(() => storage.sent.size > 0);
  const copy = JSON.parse(String(storage.sent.get(`velmora-backup-${day}.json`)));
  assert.equal(copy.clients[0].name, 'Ana Conceição');
});

test('whoever is new comes to the sign-in screen, and back to its form from the terms', async () => {
  const phone = await startPhone({ code });
  await phone.press('Criar conta nova');
  await phone.type('Seu nome', 'Joana');
  await phone.open('termos');
  await phone.see('Seus dados');
  await phone.pressBack();
  await phone.see('Repita a senha');
  await phone.pressBack();
  await phone.press('Criar conta nova');
  assert.deepEqual(phone.failures, []);
});

async function until(holds: () => boolean): Promise<void> {
  for (const end = Date.now() + 10_000; !holds(); await wait(50)) {
    assert.ok(Date.now() < end, String(holds));
  }
}

/** Follows the link of a sign-in mail as far as the phone's browser would, which then opens the app. */
async function mailedLink(email: string): Promise<string> {
  await fetch(`${server.url}/auth/v1/otp?redirect_to=velmora://`, {
    method: 'POST',
    headers: { apikey: server.backend.keys.publishable, 'content-type': 'application/json' },
    body: JSON.stringify({ email }),
  });
  const mails = await fetch(`${server.url}/_local/mail?format=json&to=${email}`);
  const [{ link }] = (await mails.json()) as [{ link: string }];
  return (await fetch(link, { redirect: 'manual' })).headers.get('location') ?? '';
}
