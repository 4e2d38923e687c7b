/*
 * Fills an account with clients and appointments, opens the list and profiles two things in turn:
 * a tap on Confirmou and an `online` event. Draws are printed for the tap.
 */
import { big, profile } from './.big';
void (async () => {
  const { app, browser, page, told } = await big(+(process.env.C ?? 10000), +(process.env.V ?? 50000));
  for (const tab of ['Clientes', 'Agenda']) { await page.getByRole('tab', { name: tab }).or(page.getByRole('link', { name: tab })).first().click(); await page.waitForTimeout(3000); }
  await page.getByText('Lista', { exact: true }).first().click();
  await page.waitForTimeout(1500);
  await page.screenshot({ path: '/tmp/b2.png' });
  // Reading the counts clears them, so the next report holds only what the tap drew.
  await told('-');
  await profile(page, async () => { await page.getByText('Confirmou').first().click(); await page.waitForTimeout(1000); });
  await told('Confirmou');
  await page.waitForTimeout(5000);
  await profile(page, async () => { await page.evaluate(() => { window.dispatchEvent(new Event('online')); }); await page.waitForTimeout(3000); });
  await browser.close(); await app.stop(); process.exit();
})();
