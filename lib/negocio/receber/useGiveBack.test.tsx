/*
 * Gives back one part payment through useGiveBack and follows the same 300 through three totals:
 * what is owed, what was sold and other income. The record and its linked bank entry are saved
 * first, then the payment is given back, then the undo of the toast restores both. The sum of sold
 * and other stays 300 throughout.
 */
import { act } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { useData } from '@/lib/data/records/DataProvider';
import { openRecords } from '@/lib/data/testing/openRecords';
import { sales } from '@/lib/loja/stores';
import { sale } from '@/lib/loja/testing/records';
import { txs } from '@/lib/pessoal/stores';
import { entry } from '@/lib/pessoal/testing/records';

import { debtsOf } from '../dinheiro/debtsOf';
import { incomeOf } from '../dinheiro/incomeOf';
import { liveEntries } from '../dinheiro/liveEntries';
import type { PaidInParts } from '../dinheiro/paymentsOf';
import { ALWAYS } from '../dinheiro/period';
import { moneyRecords } from '../dinheiro/testing/moneyRecords';

import { useGiveBack } from './useGiveBack';

const on = '2027-03-05';

test.each(['visit', 'sale'] as const)(
  'a payment of a %s that was a mistake is income by itself',
  async (kind) => {
    const { app, show } = await openRecords(() => ({
      data: useData(),
      sales: sales.use(),
      txs: txs.use(),
      giveBack: useGiveBack(),
    }));
    // The part and the bank entry below share the id 'pix': the hook looks for a line with the id
    // of the part that also refers to the record.
    const parts = [{ id: 'pix', on, amount: 300 }];
    const records = {
      visit: visit({ id: 'sold', status: 'Realizado', value: 600, parts }),
      sale: sale({ id: 'sold', clientId: 'ana', total: 600, method: 'fiado', paid: false, parts }),
    };
    await act(async () => {
      if (kind === 'visit') await app().data.saveAppointment(records.visit);
      else app().sales.save(records.sale);
      const matchRef = kind === 'visit' ? 'appt:sold' : 'sale:sold';
      app().txs.save(entry({ id: 'pix', type: 'receita', scope: 'negocio', amount: 300, matchRef }));
    });
    // Reads the app anew at each call, so that it sees the state after the latest act.
    const money = () => {
      const appointments = app().data.appointments;
      const now = moneyRecords({ appointments, sales: app().sales.items });
      const { services, store, other } = incomeOf({ ...now, txs: liveEntries(app().txs.items, now) }, ALWAYS);
      return { owed: debtsOf(now).total, sold: services.total + store.total, other: other.total };
    };
    // 300 of 600 is paid. The linked entry adds nothing to other income, or the money would count
    // twice.
    expect(money()).toEqual({ owed: 300, sold: 300, other: 0 });

    const sold = { kind, record: records[kind] } as PaidInParts;
    await act(() => app().giveBack(sold, parts[0]!));
    expect(money()).toEqual({ owed: 600, sold: 0, other: 300 });
    expect(app().txs.items[0]!.matchRef).toBeNull();

    // The undo comes with the second argument of the latest toast.
    await act(async () => show.mock.calls.at(-1)![1]!.undo!());
    expect(money()).toEqual({ owed: 300, sold: 300, other: 0 });
  },
);
