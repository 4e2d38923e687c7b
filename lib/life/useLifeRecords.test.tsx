/*
 * Runs `useLifeRecords` on real providers and stores, then feeds its records to `cashAhead`, to
 * show that the settings of a MEI get all the way into the forecast.
 */
import { act } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { openScreen } from '@/lib/data/testing/openScreen';
import { today } from '@/lib/format/dates';
import { MoneyProvider } from '@/lib/negocio/dinheiro/useSums';
import { PessoalProvider } from '@/lib/pessoal/PessoalProvider';
import { DEFAULT_SETTINGS } from '@/lib/pessoal/settings';
import { accounts, settingsStore } from '@/lib/pessoal/stores';

import { cashAhead } from './cashAhead';
import type { LifeRecords } from './lifeRecords';
import { account } from './testing/input';
import { useLifeRecords } from './useLifeRecords';

test('the cash of a MEI is to last for the monthly tax, too', async () => {
  let records: LifeRecords | null = null;
  let save: ReturnType<typeof accounts.use>['save'];
  let set: ReturnType<typeof settingsStore.use>['save'];
  // Hands the hook's result and the two save functions out of the render. They are unset until the
  // first render, so nothing may be saved before `openScreen` has returned.
  function Shown() {
    records = useLifeRecords();
    ({ save } = accounts.use());
    ({ save: set } = settingsStore.use());
    return null;
  }
  const { data, settle } = await openScreen(
    <PessoalProvider>
      <MoneyProvider>
        <Shown />
      </MoneyProvider>
    </PessoalProvider>,
  );
  // The account starts at 0, so the opening balance cannot hide the tax. The clock is real here,
  // which is why the visit is dated with `today()`.
  await act(async () => {
    save(account({ opening: 0 }));
    set({ ...DEFAULT_SETTINGS, id: 'mei', meiEnabled: true });
    await data().saveAppointment(visit({ date: today(), status: 'Realizado', payment: 'Pago' }));
  });
  // `records` is replaced on a later render, so it is read after the changes have settled.
  await settle();
  expect(cashAhead(records!).flowMin).toMatchObject({ balance: -86.05 });
});
