/*
 * Runs both rules directly on a single visit, with or without a sold package, and looks at the
 * appointments they change. The rules mirror each other: one clears a pending deposit that is
 * covered, the other sets it pending again when the cover is gone.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import type { Known, Rule } from '@/lib/consequences/records';
import type { Appointment } from '@/lib/data/records';

import { depositCovered, depositDueAgain } from './depositCovered';

/**
 * The visit lies after the `today` given below, and still waits for approval unless a case says
 * otherwise.
 */
const request = (fields: Partial<Appointment>) =>
  visit({ date: '2099-03-10', pendingApproval: true, deposit: 30, ...fields });

test.each<[string, Rule, Partial<Appointment>, boolean, Partial<Appointment>[]]>([
  [
    'a deposit that a package makes needless',
    depositCovered,
    { depositStatus: 'pendente' },
    true,
    [{ depositStatus: null }],
  ],
  ['one that its client says is paid', depositCovered, { depositStatus: 'informado' }, true, []],
  ['one without a package', depositCovered, { depositStatus: 'pendente' }, false, []],
  [
    'one let go, and the package taken back',
    depositDueAgain,
    { depositStatus: null },
    false,
    [{ depositStatus: 'pendente' }],
  ],
  [
    'the same once it was accepted',
    depositDueAgain,
    { depositStatus: null, pendingApproval: false },
    false,
    [],
  ],
  ['one let go for good', depositDueAgain, { depositStatus: null }, true, []],
])('%s', (_, rule, fields, isSold, changed) => {
  // This is just a part of Known, hence the cast. Neither rule takes the second argument, so an
  // empty object does.
  const known = {
    appointments: [request(fields)],
    packages: isSold ? [soldPackage({ sessionsTotal: 2 })] : [],
    club: [],
    today: '2099-03-01',
  };
  const { changes } = rule(known as unknown as Known, {} as never);
  // Arrays must also agree in length here, so an expected [] means that nothing was changed.
  expect(changes?.appointments).toMatchObject(changed);
});
