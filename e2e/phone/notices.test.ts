/*
 * Checks which notices the phone holds as visits, reminders, bills and accounts come and go. The
 * notices live in the storage, where tests read their titles and ids, since no screen lists them.
 * The app plans them after a press has returned, so most checks wait with until. A second start
 * with the same storage shows what the app makes of them after it was closed.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { phones, until } from './journey';
import { emptyStorage } from './native';

const { start, mailedLink, signIn } = phones();

test('the phone announces visits, follows them when they are moved or cancelled, and is silent without its person', async () => {
  const { phone, storage } = await signIn('rita@example.com');
  await phone.open('agendamento/novo');
  await phone.type('Buscar cliente', 'Bia Reis');
  await phone.press('Cadastrar "Bia Reis" e escolher');
  await phone.press('Amanhã');
  await phone.press('Salvar');
  // Read anew at each call, so until sees the notices as they are at that moment.
  const titles = () => storage.notices.titles;
  // The hour is left open here because the form chose it; after the change below the title must
  // name 23:45.
  await until(() => titles().some((title) => /^Em 2 horas .+ Bia Reis$/.test(title)));
  await phone.press('Cancelar');

  // The id of a notice is that of its visit with an ending, so dropping three characters from
  // 'abc-2h' leaves 'abc', by which the visit can be opened.
  const id = [...storage.notices.keys()].find((key) => key.endsWith('-2h'))?.slice(0, -3);
  await phone.open(`agendamento/novo?id=${id}`);
  await phone.type('Hora', '2345');
  await phone.press('Salvar');
  await until(() => titles().includes('Em 2 horas (23:45): Bia Reis'));

  await phone.open('ajustes/notificacoes');
  await phone.press('Ativar e reagendar lembretes');
  await phone.see('Ativo: lembretes agendados neste aparelho (funcionam sem internet).');

  await phone.open(`agendamento/${id}`);
  await phone.press('Cancelado');
  // Looks for any title that ends in the name, so no notice of the visit may be left, whatever its
  // hour.
  await until(() => !titles().some((title) => title.endsWith('Bia Reis')));

  // Makes sure there is a notice to lose: otherwise the empty list after signing out would prove
  // nothing.
  await until(() => titles().includes('Resumo do dia'));
  await phone.open('ajustes/conta');
  await phone.press('Sair da conta');
  await until(() => titles().length === 0);
  assert.deepEqual(phone.failures, []);
});

test('the first notice asks for the permission, once, and after a refusal nothing promises any', async () => {
  const { phone, storage } = await signIn('duda@example.com');
  // Set before the app first asks, so that its question meets a refusal.
  storage.permissions.allows = false;
  // Signing in and the first set-up must not have asked for anything yet.
  assert.deepEqual(storage.permissions.asked, []);
  const off = /^Os avisos do Velmora estão desligados neste celular/;
  const remind = async () => {
    await phone.open('lembretes');
    await phone.type('O que lembrar', 'ligar para a Bia amanhã às 9');
    await phone.press('Criar lembrete');
    await phone.see(off);
  };
  await remind();
  await remind();
  // Two reminders were made, but the list holds a single question.
  assert.deepEqual(storage.permissions.asked, ['notices']);
  await phone.open('agendamento/novo');
  await phone.see(off);

  // Gives the permission outside the app, as the phone's settings would. The next start has to
  // notice it and promise notices again.
  storage.permissions.given.add('notices');
  const again = await start({ storage, link: 'velmora://agendamento/novo' });
  await again.see('Você recebe avisos 24h e 2h antes');
  assert.deepEqual([...phone.failures, ...again.failures], []);
});

test('a notice comes at its minute', async () => {
  const { phone, storage } = await signIn('ines@example.com');
  await phone.open('lembretes');
  await phone.type('O que lembrar', 'ligar para a Bia amanhã às 9');
  await phone.press('Criar lembrete');
  // Needed before the check below: with no notices at all, some would be false and the test would
  // pass for nothing.
  await until(() => storage.notices.size > 0);
  assert.equal(
    [...storage.notices.values()].some(({ late }) => late),
    false,
  );
});

test('a notice opens its visit or bill when it is tapped', async () => {
  const { phone, storage } = await signIn('nara@example.com');
  await phone.open('agendamento/novo');
  await phone.type('Buscar cliente', 'Bia Reis');
  await phone.press('Cadastrar "Bia Reis" e escolher');
  await phone.press('Amanhã');
  await phone.press('Salvar');
  await phone.press('Cancelar');
  await phone.open('contas');
  await phone.press('Nova conta a pagar');
  await phone.type('Nome', 'Luz');
  await phone.type('Valor (R$)', '120');
  // Two days ahead, at 86,400,000 ms a day, so the bill is not due yet. The Brazilian format puts
  // the day first, as in 31/12/2030.
  await phone.type('Vencimento', new Date(Date.now() + 2 * 86_400_000).toLocaleDateString('pt-BR'));
  await phone.press('Salvar conta');
  // Gives an empty text while there is no such notice, which the wait below compares with.
  const idOf = (part: string) => [...storage.notices.keys()].find((id) => id.includes(part)) ?? '';
  await until(() => idOf('-2h') !== '' && idOf('bill-') !== '');

  await phone.tapNotice(idOf('-2h'));
  await phone.see('Enviar lembrete WhatsApp');
  await phone.tapNotice(idOf('bill-'));
  await phone.press('Confirmar pagamento');

  // The taps above reach an app that is running; this one starts it, and must lead to the same
  // visit.
  const again = await start({ storage, tapped: idOf('-2h') });
  await again.see('Enviar lembrete WhatsApp');
  assert.deepEqual([...phone.failures, ...again.failures], []);
});

test('the reminders of an account leave the phone with it', async () => {
  // Made here rather than by signIn, because remind goes through the first set-up itself, for both
  // accounts.
  const storage = emptyStorage();
  const phone = await start({ storage, link: await mailedLink('lia@example.com') });
  const titles = () => storage.notices.titles;
  // Expects a phone at the start of the first set-up and leaves it with a reminder and the day's
  // summary planned.
  const remind = async () => {
    await phone.press('Pular configuração inicial');
    await phone.see('Último passo');
    await phone.open('lembretes');
    await phone.type('O que lembrar', 'ligar para a Bia amanhã às 9');
    await phone.press('Criar lembrete');
    await until(() => titles().includes('Lembrete') && titles().includes('Resumo do dia'));
  };
  await remind();
  // The mail's link carries the app's scheme, while open takes the path alone, so the scheme is
  // cut off.
  await phone.open((await mailedLink('nina@example.com')).replace('velmora://', ''));
  await phone.press('Trocar de conta');
  // The old reminder has to be gone before remind runs again, or its wait could be met by the
  // notice of the first account.
  await until(() => !titles().includes('Lembrete'));
  await remind();

  await phone.open('ajustes/conta');
  await phone.press('Excluir minha conta');
  await phone.type('Digite EXCLUIR para confirmar', 'EXCLUIR');
  await phone.press('Excluir conta definitivamente');
  // Deleting the account must clear the summary of the day as well, not just the reminder.
  await until(() => titles().length === 0);
  assert.deepEqual(phone.failures, []);
});
