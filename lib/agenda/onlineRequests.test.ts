/*
 * Runs tables of cases through three functions that decide what the professional sees of an online
 * booking: the typed name, the words for accepting it, and whether its client is waiting.
 */
import { acceptLabel, awaitsAnswer, typedName } from './onlineRequests';
import { visit } from './testing/visit';

test.each([
  ['Zeca', 'Marina Duarte', 'Zeca'],
  ['marina duarte ', 'Marina Duarte', null],
  [undefined, 'Marina Duarte', null],
])('booked as %s with the number of %s, the request shows the name %s', (bookedAs, client, shown) => {
  expect(typedName({ bookedAs } as never, client)).toBe(shown);
});

// A visit that is paid asks for no deposit: with `payment: 'Pago'` the label is 'Confirmar' again,
// though `depositStatus` still says 'pendente'.
test.each([
  [{}, 'Confirmar'],
  [{ deposit: 30, depositStatus: 'pago' }, 'Confirmar'],
  [{ deposit: 30, depositStatus: 'pendente' }, 'Sinal recebido'],
  [{ deposit: 30, depositStatus: 'pendente', payment: 'Pago' }, 'Confirmar'],
] as const)('a request with %j is accepted by "%s"', (deposit, label) => {
  expect(acceptLabel(visit({ pendingApproval: true, ...deposit }))).toBe(label);
});

// A deposit at 'informado' waits for the professional, one at 'pendente' for the client.
// 'Cancelado' ends the wait even while `pendingApproval` is true.
test.each<[Parameters<typeof visit>[0], boolean]>([
  [{}, false],
  [{ pendingApproval: true }, true],
  [{ pendingApproval: true, status: 'Cancelado' }, false],
  [{ clientResponse: 'remarcar', status: 'Confirmado' }, true],
  [{ deposit: 30, depositStatus: 'informado' }, true],
  [{ deposit: 30, depositStatus: 'pendente' }, false],
])('the client of a visit with %j waits for the professional: %s', (fields, waits) => {
  expect(awaitsAnswer(visit(fields))).toBe(waits);
});
