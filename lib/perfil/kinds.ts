import { kindOf } from '@/lib/data/documents/kindOf';
import type { Stamped } from '@/lib/data/records';

import type { Service } from './records';

// What the screens have as one profile lies in three lists, so that two phones can change it at once: the business
// itself, and these.

/** A service, with its place in the price list. */
export type ServiceRecord = Stamped & Required<Service>;

export const SERVICES = kindOf<ServiceRecord>()({
  key: 'services',
  table: 'services',
  fields: ['name', 'price', 'frequencyDays', 'durationMin', 'consumption', 'position'],
  shape: { keys: { consumption: ['productId'] } },
});

/** What the person wrote in place of a text of the app; known by the key of that one. */
export interface OwnText extends Stamped {
  body: string;
}

export const TEXTS = kindOf<OwnText>()({
  key: 'message_templates',
  table: 'message_templates',
  fields: ['body'],
});
