/*
 * Checks how a typed package becomes a record, or an error under the field to correct. Each row
 * changes a few fields of `NEW_PACKAGE`, and its expectation names just the fields that matter to
 * it.
 */
import { NEW_PACKAGE, readPackage, type PackageForm } from './packageForm';

// An empty price is read as 0, not as an error. 31/02/2027 has the right pattern but is no real
// day, so it is refused.
test.each<[Partial<PackageForm>, object]>([
  [{ price: '300' }, { name: 'Pacote 4 sessões · Corte', sessionsTotal: 4, price: 300, expiresOn: null }],
  [
    { name: ' Mensal ', price: '1.045,90', sessions: 8 },
    { name: 'Mensal', sessionsTotal: 8, price: 1045.9 },
  ],
  [
    { sessions: null, otherSessions: '500', expires: '28/02/2027' },
    { price: 0, expiresOn: '2027-02-28' },
  ],
  [{ sessions: null, otherSessions: '1' }, { name: 'Pacote 1 sessão · Corte' }],
  [{ sessions: null }, { otherSessions: 'Informe o número de sessões (1 a 500).' }],
  [{ sessions: null, otherSessions: '501' }, { otherSessions: 'Informe o número de sessões (1 a 500).' }],
  [{ expires: '31/02/2027' }, { expires: 'Validade no formato DD/MM/AAAA.' }],
])('the package %j', (typed, expected) => {
  const read = readPackage({ id: 'ana', service: 'Corte' }, { ...NEW_PACKAGE, ...typed });
  expect('value' in read ? read.value : read.errors).toMatchObject(expected);
});
