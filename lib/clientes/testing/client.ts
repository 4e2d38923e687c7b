import type { Client } from '@/lib/data/records';
import { stamped } from '@/lib/data/testing/stamped';

/** A client for tests, which name only the fields that they are about. */
export const client = (fields: Partial<Client> = {}): Client => ({
  ...stamped('ana'),
  name: 'Ana Souza',
  phone: '',
  service: '',
  avgValue: 0,
  frequencyDays: 30,
  notes: '',
  ...fields,
});
