/*
 * Follows a visitor from the public page of a business to its booking form. A professional's phone
 * first creates the business with the profile given here, and a second phone opens the page by the
 * slug. The test then checks the package offer, the photo, the contact link, the web app manifest
 * and the service carried into booking.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { openBusiness } from './business';
import { button, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** One green point. */
const PHOTO =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkaGj4DwADhAGAZcuYlwAAAABJRU5ErkJggg==';

test('a visitor reads who the business is, and books what they chose there', async () => {
  const slug = await openBusiness(app, await phone(browser), {
    profession: 'Cabeleireira',
    city: 'Salvador · Pituba',
    bio: 'Cabeleireira há 10 anos, especialista em cachos.',
    photo: PHOTO,
    address: 'Rua das Flores, 120 · Pituba, Salvador',
    instagram: 'studio.ana',
    contact_phone: '(71) 99999-1234',
    vitrine: {
      whatsapp: true,
      highlights: ['Atendo a domicílio', 'Aceito Pix e cartão'],
      packages: [{ name: '10 cortes', sessions: 10, price: 800, note: 'válido por 6 meses' }],
    },
  });
  const page = await phone(browser);
  await page.goto(`${app.url}/p/${slug}`);
  await see(page, '10 sessões · R$ 80,00 cada · válido por 6 meses');
  // Ten cuts at R$ 100,00 would cost R$ 1.000,00; the package costs 800, so 20% is saved.
  await see(page, 'Economize 20%');
  const photo = page.getByRole('img', { name: 'Foto de Studio Ana' });
  // Decoding rejects when the image cannot be read, which a visible but broken image would not
  // reveal.
  await photo.evaluate((image: HTMLImageElement) => image.decode());
  const wish = await page.getByRole('link', { name: 'Quero o pacote 10 cortes' }).getAttribute('href');
  // The number typed as (71) 99999-1234 is expected as digits with Brazil's 55 in front, and the
  // greeting percent-encoded.
  assert.match(wish!, /phone=5571999991234&text=Ol%C3%A1%2C%20Studio%20Ana!/);
  // The browser finds all it needs to keep the page among its apps.
  const devTools = await page.context().newCDPSession(page);
  const { url, errors, data } = await devTools.send('Page.getAppManifest');
  // The empty list means that the browser parsed the manifest without errors.
  assert.deepEqual([url, errors], [`${app.url}/m/${slug}.webmanifest`, []]);
  assert.equal((JSON.parse(data!) as { name: string }).name, 'Studio Ana');

  await page.getByRole('link', { name: 'Agendar Corte, 1h, R$ 100,00' }).click();
  await page.getByRole('radio', { name: 'Corte, 1h, R$ 100,00', checked: true }).waitFor();
  await page.goBack();
  await button(page, 'Agendar horário').waitFor();
});
