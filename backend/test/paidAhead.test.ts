/*
 * Holds the public page of a visit to the app's own idea of what has been paid ahead. For each
 * shared case, its packages, club members and visits are stored in a new business, and the page of
 * each visit is asked for without signing in. The visits whose page wants a Pix must be exactly
 * those that the case leaves uncovered.
 */
import { PACKAGES } from '../../lib/clientes/pacotes/rows';
import { CLUB_MEMBERS } from '../../lib/cobrancas/clube/rows';
import { COVERED } from '../../lib/negocio/dinheiro/testing/coveredCases';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

test.each(COVERED)('$name: its page asks for no Pix', async ({ records, covered }) => {
  // Without a key to pay to, a page without a Pix would prove nothing.
  const pix = { pix_key: '52998224725', pix_name: 'Ana', pix_city: 'Salvador' };
  const { client } = await openBusiness(backend, pix);
  // Spread after the app's row, so that these values win; created_at keeps the time that the case
  // gives.
  const bought = ({ id, createdAt: created_at }: { id: string; createdAt: number }) => ({
    id,
    created_at,
    updated_at: 1,
  });
  for (const sold of records.packages) {
    await client
      .from('packages')
      .insert({ ...PACKAGES.toRow(sold), ...bought(sold) })
      .throwOnError();
  }
  for (const member of records.club) {
    await client
      .from('club_members')
      .insert({ ...CLUB_MEMBERS.toRow(member), ...bought(member) })
      .throwOnError();
  }
  const { data } = await client
    .from('appointments')
    .insert(
      records.appointments.map(({ id, date, time, value, status, payment, packageId, giftCardId }) => ({
        id,
        date,
        time,
        value,
        status,
        payment,
        client_id: 'ana',
        package_id: packageId ?? null,
        gift_card_id: giftCardId ?? null,
        updated_at: 1,
      })),
    )
    .select('id, status, payment, confirm_token')
    .throwOnError();

  const asked: string[] = [];
  for (const { id, status, payment, confirm_token: p_token } of data) {
    const page = await call(backend.client(), 'get_booking', { p_token });
    // Visits that are done or paid are left out here and in the expected list alike.
    if (status !== 'Realizado' && payment !== 'Pago' && page?.pix?.amount) asked.push(id);
  }
  const open = records.appointments.filter(
    ({ id, status, payment }) => status !== 'Realizado' && payment !== 'Pago' && !covered.includes(id),
  );
  // Comparing whole lists also catches an uncovered visit whose page forgets to ask.
  expect(asked.sort()).toEqual(open.map(({ id }) => id).sort());
});
