import { client } from '@/lib/assistant/testing/context';

import { noRecords, type MoneyRecords } from '../records';

/** For tests, which name only the records that they are about: of a March day, with one client. */
export const moneyRecords = (fields: Partial<MoneyRecords> = {}): MoneyRecords => ({
  ...noRecords('2027-03-25'),
  clients: [client('ana', 'Ana')],
  ...fields,
});
