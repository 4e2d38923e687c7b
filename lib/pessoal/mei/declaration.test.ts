/*
 * Covers the yearly declaration, the list of what an invoice can be issued for, and the values
 * that open the entry form with an invoice. The declaration is worked out from a day and the
 * revenue of a year, then written as text to copy.
 */
import { writtenMoney } from '@/lib/format/money';
import { ONE_MONTH } from '@/lib/negocio/dinheiro/testing/oneMonth';

import { dasnInfo, dasnSummary } from './declaration';
import { invoiceable } from './invoiceable';
import { notaParams } from './invoiceEntry';

const revenue = { services: 100.1, store: 50, other: 20.2 };

// Until June the year before is meant, even once its deadline has passed, as on 2026-06-01. From
// July it is the running year, which is a preview.
test.each([
  ['2026-05-20', { ref: 2025, due: '2026-05-31', daysLeft: 11, late: false, preview: false }],
  ['2026-06-01', { ref: 2025, daysLeft: -1, late: true, preview: false }],
  ['2026-07-01', { ref: 2026, due: '2027-05-31', late: false, preview: true }],
])('the declaration to think of on %s', (today, info) => {
  expect(dasnInfo(today, revenue)).toMatchObject(info);
});

// Other revenue is declared as services: 100.10 + 20.20 gives the 120,30.
test('its amounts as they are copied', () => {
  expect(dasnSummary(dasnInfo('2026-08-15', revenue, 2026), writtenMoney).split('\n')).toEqual([
    'DASN-SIMEI 2026',
    'Receita bruta de comércio/indústria: R$ 50,00',
    'Receita bruta de serviços: R$ 120,30',
    'Total: R$ 170,30',
    'Prazo: 31/05/2027',
  ]);
});

// The latest days come first. Jair's visit is looked for in all rows, as one of 03-11 would stand
// below the first four.
test('what an invoice can be for: not what was missed, or cancelled with all its money back', () => {
  const rows = invoiceable(ONE_MONTH).map(({ kind, date, clientId }) =>
    [kind, date.slice(5), clientId].join(' '),
  );
  expect(rows.slice(0, 4)).toEqual([
    'visit 03-29 Nina',
    'visit 03-28 Mara',
    'visit 03-25 Duda',
    'sale 03-25 Eva',
  ]);
  expect(rows).not.toContain('visit 03-11 Jair');
});

test('an invoice as an entry', () => {
  expect(notaParams({ data: '2026-05-20', numero: '12', cliente: 'Ana', valor: 80.5 })).toMatchObject({
    desc: 'NFS-e nº 12 · Ana',
    valor: '80.5',
  });
  // Without a number, client or amount the description has no stray separators, and no empty
  // amount is passed on.
  expect(notaParams({ data: '2026-05-20' })).toEqual({
    tipo: 'receita',
    desc: 'NFS-e',
    data: '2026-05-20',
    cat: 'Serviços',
    escopo: 'negocio',
    sugestao: 'nota',
  });
});
