import { acceptLabel, typedName } from './onlineRequests';
import { visit } from './testing/visit';

test.each([
  ['Zeca', 'Marina Duarte', 'Zeca'],
  ['marina duarte ', 'Marina Duarte', null],
  [undefined, 'Marina Duarte', null],
])('booked as %s with the number of %s, the request shows the name %s', (bookedAs, client, shown) => {
  expect(typedName({ bookedAs } as never, client)).toBe(shown);
});

test.each([
  [{}, 'Confirmar'],
  [{ deposit: 30, depositStatus: 'pago' }, 'Confirmar'],
  [{ deposit: 30, depositStatus: 'pendente' }, 'Sinal recebido'],
  [{ deposit: 30, depositStatus: 'pendente', payment: 'Pago' }, 'Confirmar'],
] as const)('a request with %j is accepted by "%s"', (deposit, label) => {
  expect(acceptLabel(visit({ pendingApproval: true, ...deposit }))).toBe(label);
});
