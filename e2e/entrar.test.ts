/*
 * Goes through the ways into the app: password, mailed code, mailed link and Google, and also lost
 * scripts, an old browser, used-up links and a backend that stays silent. Each phone has its own
 * storage, so a second or third one stands for another device of the same person. Codes and links
 * are read from the mail through `app`, and for this the page must first have asked for the mail.
 * Most stories end in `isIn`, which knows the first question put to a new account, so it fits only
 * people who have not answered it yet.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { newEmail, openBrowser, phone, startApp, type App } from './app';
import { button } from './screen';

const PASSWORD = 'girassol-42';

let app: App;
let browser: Browser;
before(async () => {
  [app, browser] = await Promise.all([startApp(), openBrowser()]);
});
after(async () => {
  // One after the other, so the pages are gone before the app they talk to stops.
  await browser.close();
  await app.stop();
});

/**
 * Exact, because "Nova senha" would otherwise also find "Repita a nova senha".
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** The app is open: it asks a new account about its work first. */
const isIn = (page: Page) => page.getByText('PASSO 1 DE 3').waitFor();

async function typeCode(page: Page, email: string) {
  const input = page.getByPlaceholder('Código do e-mail');
  // The field appears after the mail has been asked for. Only then is the code looked up.
  await input.waitFor();
  await input.fill(await app.mailCode(email));
  await button(page, 'Confirmar código').click();
}

test('an app whose scripts were lost on the way says so and opens on the next try', async () => {
  const page = await phone(browser);
  /** Opens it without one of them, and then with all. */
  const openTwice = async (lost: string, open: () => Promise<unknown>) => {
    // Scripts are named by the beginning of their file, as the rest of the name varies. Lifting
    // the block below takes the very same pattern.
    await page.route(`**/web/${lost}*.js`, (route) => route.abort());
    await open();
    await page.getByText('Não foi possível abrir o Velmora.').waitFor();
    await page.unroute(`**/web/${lost}*.js`);
    await button(page, 'Tentar de novo').click();
  };
  for (const lost of ['index-', 'FirstVisit-']) {
    await openTwice(lost, () => page.goto(`${app.url}/login`));
    await button(page, 'Entrar com Google').waitFor();
  }
  // The app itself comes while somebody types, and is wanted only once they are in.
  await openTwice('main-', async () => {
    const email = newEmail();
    // Waited for from before the page opens, because the script is asked for early, while the
    // login is still on the screen. Its loss must not disturb anybody there: the message is due
    // only after the code has been typed.
    const asked = page.waitForRequest(/web\/main-/);
    await page.goto(`${app.url}/`);
    await asked;
    await button(page, 'Criar conta nova').click();
    await page.getByRole('link', { name: 'Ao entrar, você concorda' }).click();
    await page.getByText('Estatísticas de uso', { exact: true }).waitFor();
    await page.goBack();
    await button(page, 'Já tenho conta: entrar').click();
    await button(page, 'Código por e-mail').click();
    await field(page, 'E-mail').fill(email);
    await button(page, 'Receber código').click();
    await typeCode(page, email);
  });
  // The second try goes on from the login just made; no code is asked for again.
  await isIn(page);
});

async function createAccount(page: Page, email: string) {
  await page.goto(`${app.url}/login?modo=criar`);
  await field(page, 'Seu nome').fill('Maria');
  await field(page, 'E-mail').fill(email);
  await field(page, 'Crie uma senha').fill(PASSWORD);
  await field(page, 'Repita a senha').fill(PASSWORD);
  await button(page, 'Criar conta').click();
}

async function signInPassword(page: Page, email: string, password: string) {
  await page.goto(`${app.url}/login?modo=senha`);
  await field(page, 'E-mail').fill(email);
  await field(page, 'Senha').fill(password);
  await button(page, 'Entrar').click();
}

test('whoever has a browser that can never open the app reads so before signing up', async () => {
  const page = await phone(browser);
  // Taken away before any script of the app runs, to act as a browser that lacks it.
  await page.addInitScript('delete AbortSignal.timeout');
  await page.goto(`${app.url}/`);
  await page.getByText('Este navegador é antigo demais').waitFor();
});

test('a new person creates an account; the address can be taken only once', async () => {
  const email = newEmail();
  const page = await phone(browser);
  await page.goto(app.url);
  await button(page, 'Criar conta nova').click();
  await field(page, 'Crie uma senha').fill('aaaaaaaa');
  await page.getByText('Força: Fraca').waitFor();
  // A password of sufficient length but a single letter is judged weak, and the button stays shut.
  assert.equal(await button(page, 'Criar conta').isDisabled(), true);

  // Opens the form anew, so the weak password is gone.
  await createAccount(page, email);
  await page.getByText(`Código de confirmação enviado para ${email}`).waitFor();
  // Interrupted before the code was typed, she comes back and signs in.
  await signInPassword(page, email, PASSWORD);
  await page.getByText('Seu e-mail ainda não foi confirmado. Enviamos um novo código').waitFor();
  // Signing in without a confirmed address has sent another code, and typing it both confirms the
  // address and lets her in.
  await typeCode(page, email);
  await isIn(page);

  const other = await phone(browser);
  await createAccount(other, email);
  await other
    .getByText(
      'Este e-mail já tem conta. Toque em "Já tenho conta: entrar" e use sua senha ou um código por e-mail.',
    )
    .waitFor();
});

test('a password is asked for again where the mail of the sign-up is opened elsewhere', async () => {
  const [here, elsewhere] = [await phone(browser), await phone(browser)];
  const [email, other] = [newEmail(), newEmail()];
  await createAccount(here, email);
  await here.getByText(`Código de confirmação enviado para ${email}`).waitFor();
  // This phone never saw the password being typed, so the link leads to a form for a new one. It
  // can be declined, and the person is in all the same.
  await elsewhere.goto(await app.mailLink(email));
  await field(elsewhere, 'Nova senha').waitFor();
  await button(elsewhere, 'Agora não').click();
  await isIn(elsewhere);

  // In the tab beside the one where it was typed nobody is asked.
  await createAccount(here, other);
  await here.getByText(`Código de confirmação enviado para ${other}`).waitFor();
  const tab = await here.context().newPage();
  await tab.goto(await app.mailLink(other));
  // Either text will do: the first tab may hold the data, and then this one says so. Both mean
  // that the link was accepted.
  await tab
    .getByText(/PASSO 1 DE 3|outra aba/)
    .first()
    .waitFor();
  assert.equal(tab.url().includes('redefinir-senha'), false);
  // The password typed at sign-up works on a phone that had no part in it, so it was kept although
  // nobody was asked again.
  const third = await phone(browser);
  await signInPassword(third, other, PASSWORD);
  await isIn(third);
});

test('a code by e-mail and Google both lead to the same account', async () => {
  const email = newEmail();
  const page = await phone(browser);
  await page.goto(`${app.url}/login?modo=codigo`);
  await field(page, 'E-mail').fill(email);
  await button(page, 'Receber código').click();
  await typeCode(page, email);
  await isIn(page);

  const other = await phone(browser);
  await other.goto(app.url);
  const google = button(other, 'Entrar com Google');
  await google.waitFor();
  // Without a connection the tap must leave the page where it is, with a message; the same button
  // works once the connection is back.
  await other.context().setOffline(true);
  await google.click();
  await other.getByText('Sem conexão. Confira a internet e tente de novo.').waitFor();
  await other.context().setOffline(false);
  await google.click();
  await other.getByLabel('E-mail').fill(email);
  await other.getByRole('button', { name: 'Continuar' }).click();
  await isIn(other);
  // Equal ids show that the second way found the account and did not make another with the same
  // address.
  assert.equal(await userId(other), await userId(page));
});

test('a mailed link signs in, and its tokens stay nowhere but in the session', async () => {
  const page = await phone(browser);
  const logged: string[] = [];
  // Listens from before the sign-up, so whatever is logged while the link is handled counts as
  // well.
  page.on('console', (message) => logged.push(message.text()));
  const email = await app.signUp(page);
  await isIn(page);

  const { access_token } = await session(page);
  const { origins } = await page.context().storageState({ indexedDB: true });
  // Local storage is set apart because the session belongs there. The address, the log and the
  // databases are searched together as one text.
  const { localStorage, ...databases } = origins[0]!;
  const elsewhere = [page.url(), ...logged, JSON.stringify(databases)].join();
  // Shows that the text really holds data of this person. If it were empty, the next check would
  // pass for nothing.
  assert.ok(elsewhere.includes(email));
  assert.ok(!elsewhere.includes(access_token));
  // Within local storage, too, only names that start with "sb-" may be left.
  assert.deepEqual(
    localStorage.map(({ name }) => name).filter((name) => !name.startsWith('sb-')),
    [],
  );
});

test('a forgotten password is replaced by the mailed link, and the old one opens nothing', async () => {
  const email = newEmail();
  const page = await phone(browser);
  await createAccount(page, email);
  await typeCode(page, email);
  await isIn(page);

  const other = await phone(browser);
  await other.goto(`${app.url}/login?modo=esqueci`);
  await field(other, 'E-mail').fill(email);
  await button(other, 'Enviar link de redefinição').click();
  await other.getByText('Se houver conta com este e-mail').waitFor();
  await other.goto(await app.mailLink(email));
  await field(other, 'Nova senha').fill('margarida-7');
  // Compared whole: what came with the link must be gone from the address by the time the form can
  // be filled in.
  assert.equal(other.url(), `${app.url}/redefinir-senha`);
  await field(other, 'Repita a nova senha').fill('margarida-7');
  // Counting does not wait, so it comes after the other fields have been filled and the form is
  // surely there. Who comes by the link has forgotten the old password and isn't asked for it.
  assert.equal(await field(other, 'Senha atual').count(), 0);
  await button(other, 'Salvar nova senha').click();
  await other.getByText('Senha salva. Use-a para entrar.').waitFor();
  await isIn(other);

  const third = await phone(browser);
  await signInPassword(third, email, PASSWORD);
  // The old password is tried first and must fail, before the new one is accepted on the same
  // phone.
  await third.getByText('E-mail ou senha incorretos.').waitFor();
  await signInPassword(third, email, 'margarida-7');
  await isIn(third);

  // Whoever finds the phone unlocked does not know the password.
  await third.goto(`${app.url}/redefinir-senha`);
  await field(third, 'Senha atual').fill(PASSWORD);
  await field(third, 'Nova senha').fill('orquidea-9');
  await field(third, 'Repita a nova senha').fill('orquidea-9');
  await button(third, 'Salvar nova senha').click();
  await third.getByText('Senha atual incorreta.').waitFor();
  // Only this field is filled again: the new password typed above must have outlasted the refusal.
  await field(third, 'Senha atual').fill('margarida-7');
  await button(third, 'Salvar nova senha').click();
  await isIn(third);
});

test('the mailed code leads to a new password, too', async () => {
  const email = newEmail();
  const page = await phone(browser);
  await app.signUp(page, email);
  await isIn(page);

  const other = await phone(browser);
  await other.goto(`${app.url}/login?modo=esqueci`);
  await field(other, 'E-mail').fill(email);
  await button(other, 'Enviar link de redefinição').click();
  await typeCode(other, email);
  await other.waitForURL('**/redefinir-senha');
  // The code has signed the person in already, so a new password can be put off.
  await button(other, 'Agora não').click();
  await isIn(other);
});

test('a scanner that opens the mailed link uses nothing up: the person still gets in by the button', async () => {
  const email = newEmail();
  const page = await phone(browser);
  await app.askCode(email);
  // The link has a query of its own. Unless it is encoded, everything from its first "&" on would
  // be taken for part of the outer address.
  const mailed = `${app.url}/confirmar?link=${encodeURIComponent(await app.mailLink(email))}`;
  const scanner = await phone(browser);
  await scanner.goto(mailed);
  // Opening the page only shows a button. The link is spent when it is pressed, so the visit of
  // the scanner leaves it good for the person.
  await button(scanner, 'Continuar').waitFor();

  await page.goto(mailed);
  await button(page, 'Continuar').click();
  await isIn(page);
});

test('a link that is used up offers a new one', async () => {
  const email = newEmail();
  const page = await phone(browser);
  await app.signUp(page, email);
  await isIn(page);
  // The sign-up has used this link already, so following it again must fail.
  const link = new URL(await app.mailLink(email));

  const other = await phone(browser);
  await other.goto(link.href);
  await other.getByText('Código ou link inválido ou expirado. Peça um novo.').waitFor();

  // The same spent link, now bound for the page with the new password, which has its own message
  // and a way to ask for another mail.
  link.searchParams.set('redirect_to', `${app.url}/redefinir-senha`);
  await other.goto(link.href);
  await other.getByText('Link inválido ou expirado', { exact: true }).waitFor();
  await button(other, 'Pedir novo link').click();
  await button(other, 'Enviar link de redefinição').waitFor();
});

test('a known person is in without the backend, also when the login would have to be renewed', async () => {
  const page = await phone(browser);
  await app.signUp(page);
  await isIn(page);
  await button(page, 'Manicure').click();
  await button(page, 'Continuar').click();
  // Progress to look for after the reload, as it shows that the person and her answers are known.
  await page.getByText('PASSO 2 DE 3').waitFor();

  const unanswered = /\/(auth|rest|storage|functions|realtime)\/v1\//;
  // The requests are neither answered nor refused, so the app sees no error and has to open while
  // they hang.
  await page.route(unanswered, () => undefined);
  // Two hours ahead, which makes the app try to renew its login. Waiting for that request proves
  // that the case really arises.
  await page.clock.install({ time: Date.now() + 2 * 60 * 60 * 1000 });
  const renewal = page.waitForRequest(/grant_type=refresh_token/);
  await page.reload();
  await renewal;
  await page.getByText('PASSO 2 DE 4').waitFor();
});

interface StoredSession {
  access_token: string;
  user: { id: string };
}

const userId = async (page: Page) => (await session(page)).user.id;

/** The session as the app keeps it: in numbered pieces. */
async function session(page: Page): Promise<StoredSession> {
  const entries = await page.evaluate(() => Object.entries<string>(localStorage));
  const pieces = entries.flatMap(([name, text]) => {
    // Entries with other names give no number and drop out. Piece 0 stays, since "0" is a text and
    // not empty.
    const [, number] = /^sb-.*\.(\d+)$/.exec(name) ?? [];
    return number ? [{ number: Number(number), text }] : [];
  });
  // Sorted as numbers, for as texts 10 would come before 2. The pieces make valid JSON only in
  // their right order, and without any piece the parsing fails.
  pieces.sort((a, b) => a.number - b.number);
  return JSON.parse(pieces.map(({ text }) => text).join('')) as StoredSession;
}
