/*
 * Lists what is stored of a `Trip` beside its `Stamped` fields, for the store in `stores.tsx`.
 */
import { kindOf } from '@/lib/data/documents/kindOf';

import type { Trip } from './records';

export const TRIPS = kindOf<Trip>()({
  key: 'trips',
  table: 'trips',
  fields: [
    'date',
    'origin',
    'destination',
    'km',
    'odoStart',
    'odoEnd',
    'purpose',
    'scope',
    'costPerKm',
    'appointmentId',
  ],
});
