import { typedName } from './onlineRequests';

test.each([
  ['Zeca', 'Marina Duarte', 'Zeca'],
  ['marina duarte ', 'Marina Duarte', null],
  [undefined, 'Marina Duarte', null],
])('booked as %s with the number of %s, the request shows the name %s', (bookedAs, client, shown) => {
  expect(typedName({ bookedAs } as never, client)).toBe(shown);
});
