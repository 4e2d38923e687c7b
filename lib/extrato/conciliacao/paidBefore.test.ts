/*
 * Checks which payment counts as the one for an expense noted afterwards, trying one note against
 * one payment in each row. A last test covers what becomes of a tax payment whose note was
 * deleted.
 */
import { liveEntries } from '@/lib/negocio/dinheiro/liveEntries';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';
import type { FinTransaction } from '@/lib/pessoal/records';
import { entry } from '@/lib/pessoal/testing/records';

import { paidBefore } from './paidBefore';

const of = (description: string, amount: number, fields: Partial<FinTransaction> = {}) =>
  entry({ date: '2027-03-17', scope: 'negocio', description, amount, ...fields });

/**
 * It has cents, but belongs to a bill, so only a shared word finds it.
 */
const BILL = of('Internet do salão', 99.9, { billId: 'internet' });
const LINE = of('COMPRA CARTAO COSMETICOS BELA', 250, { importId: 'line' });
/**
 * Imported, with cents and no bill: here the amount is enough, whatever the note says.
 */
const WITH_CENTS = of('PIX ENVIADO JOSE LIMA', 912.5, { importId: 'line' });
/**
 * Neither imported nor a bill; it counts because it is the tax, and the note must then speak of
 * that tax.
 */
const DAS = of('DAS 02/2027', 86.05, { category: 'DAS MEI' });

test.each<[typed: string, amount: number, payment: FinTransaction, isFound: boolean]>([
  ['Internet', 99.9, BILL, true],
  ['Esmaltes', 99.9, BILL, false],
  ['Internet', 99, BILL, false],
  ['Internet', 99.9, { ...BILL, scope: 'pessoal' }, false],
  ['Internet', 99.9, { ...BILL, date: '2027-03-02' }, false],
  ['Internet', 99.9, { ...BILL, matchRef: 'expense:noted' }, false],
  ['Cosméticos Bela', 250, LINE, true],
  ['Cadeira', 250, LINE, false],
  ['Aluguel da sala', 912.5, WITH_CENTS, true],
  ['DAS', 86.05, DAS, true],
  ['Material', 86.05, DAS, false],
  // Two that were typed are two.
  ['Internet', 99.9, { ...BILL, billId: null }, false],
])('%s, %d: was it paid by that?', (text, amount, payment, isFound) => {
  // The note carries money going out as negative, while entries hold it positive, hence the
  // changed sign.
  const told = { date: '2027-03-18', amount: -amount, text };
  expect(paidBefore(told, { txs: [payment], expenses: [{ id: 'noted' }] })?.id).toBe(
    isFound ? payment.id : undefined,
  );
});

test('once the note is deleted, the tax that was paid before it is the tax again', () => {
  const [payment] = liveEntries([{ ...DAS, matchRef: 'expense:deleted' }], moneyRecords({}));
  expect(payment).toMatchObject({ matchRef: null, category: 'DAS MEI' });
});
