/*
 * Holds toBeCovered to the shared cases, comparing ids in the order of the appointments.
 */
import { toBeCovered } from './expectedIn';
import { COVERED } from './testing/coveredCases';

test.each(COVERED)('$name', ({ records, covered }) => {
  const found = toBeCovered(records);
  expect(records.appointments.filter(({ id }) => found.has(id)).map(({ id }) => id)).toEqual(covered);
});
