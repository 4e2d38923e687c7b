/*
 * Describes quotes to the document layer: key, table and fields, with the price and the answer to
 * it held in one group.
 */
import { kindOf } from '@/lib/data/documents/kindOf';

import type { Quote } from './records';

/**
 * The list names each field that `Quote` itself declares; those inherited from `Stamped` are not
 * in it.
 */
export const QUOTES = kindOf<Quote>()({
  key: 'quotes',
  table: 'quotes',
  fields: [
    'token',
    'clientId',
    'clientName',
    'clientPhone',
    'title',
    'items',
    'discount',
    'total',
    'validUntil',
    'notes',
    'status',
    'respondedAt',
    'responseName',
    'responseMessage',
    'appointmentId',
  ],
  // The client answers to a price.
  shape: {
    groups: [['items', 'discount', 'total', 'status', 'respondedAt', 'responseName', 'responseMessage']],
  },
});
