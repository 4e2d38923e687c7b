/*
 * Takes a trip from record to typed text and back. `newTrip` and `formOf` fill the form;
 * `distanceOf` and `costOf` work out figures while it is typed, and `readTripForm` checks it and
 * gives either one error or the content to store. Display and saving share `distanceOf`, so they
 * agree on the distance.
 */
import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { cut } from '@/lib/format/cut';
import { isValidDate, type Day } from '@/lib/format/dates';
import { parseMoney, roundCents } from '@/lib/format/money';
import { amountStr, numStr } from '@/lib/format/numbers';
import { qtyOrNone } from '@/lib/format/quantity';

import type { Trip } from './records';
import { tripKm } from './trips';

/** A trip as it is typed. */
export interface TripForm extends Pick<Trip, 'date' | 'scope'> {
  origin: string;
  destination: string;
  km: string;
  odoStart: string;
  odoEnd: string;
  purpose: string;
  costPerKm: string;
}

export const newTrip = (date: Day, costPerKm: string): TripForm => ({
  date,
  origin: '',
  destination: '',
  km: '',
  odoStart: '',
  odoEnd: '',
  purpose: '',
  scope: 'negocio',
  costPerKm,
});

/**
 * A trip read from the odometer opens with `km` empty, so clearing a reading later leaves no old
 * distance behind to be saved.
 */
export const formOf = ({ odoStart, odoEnd, km, ...trip }: Trip): TripForm => ({
  date: trip.date,
  origin: trip.origin ?? '',
  destination: trip.destination ?? '',
  km: odoStart == null ? numStr(km) : '',
  odoStart: numStr(odoStart),
  odoEnd: numStr(odoEnd),
  purpose: trip.purpose ?? '',
  scope: trip.scope,
  costPerKm: amountStr(trip.costPerKm),
});

/** What the odometer fields say, once both are filled in. */
export function readingsOf({ odoStart, odoEnd }: TripForm): Pick<Trip, 'odoStart' | 'odoEnd'> | null {
  // One reading alone counts as none: '120' beside 8 typed km gives 8 km.
  if (!odoStart.trim() || !odoEnd.trim()) return null;
  return { odoStart: parseMoney(odoStart), odoEnd: parseMoney(odoEnd) };
}

/**
 * Readings win over typed km when they make a distance; unreadable km count as 0.
 */
export const distanceOf = (form: TripForm): number =>
  tripKm({ km: parseMoney(form.km) ?? 0, ...readingsOf(form) });

/** What the way costs by the price as it is typed; 0 while one of the two is missing. */
export const costOf = (form: TripForm): number =>
  roundCents(distanceOf(form) * (qtyOrNone(form.costPerKm) || 0));

/**
 * Exactly 20,000 km still passes.
 */
const FARTHEST = 20_000;
/**
 * A higher price is lowered to this, not refused: 150 is stored as 100.
 */
const DEAREST = 100;

export function readTripForm(form: TripForm): FormRead<TripForm, Omit<Content<Trip>, 'appointmentId'>> {
  const { date, scope } = form;
  const readings = readingsOf(form);
  const km = distanceOf(form);
  const costPerKm = qtyOrNone(form.costPerKm);
  if (!isValidDate(date)) return { errors: { date: 'Data inválida.' } };
  // The negated comparison also refuses equal and unreadable readings, since NaN is greater than
  // nothing. Without this check, 100 to 90 beside 8 typed km would be saved as 8 km.
  if (readings && !((readings.odoEnd ?? NaN) > (readings.odoStart ?? NaN))) {
    return { errors: { odoEnd: 'O odômetro final precisa ser maior que o inicial.' } };
  }
  if (km === 0) return { errors: { km: 'Informe os km rodados ou o odômetro de início e fim.' } };
  if (km > FARTHEST) return { errors: { km: 'Distância grande demais.' } };
  // Written as a negation so that NaN is refused too.
  if (!(costPerKm >= 0)) return { errors: { costPerKm: 'Confira o custo. Exemplo: 0,62' } };
  // The two nulls stand unless `readings` replaces them, so both readings are stored or neither.
  return {
    value: {
      date,
      scope,
      km,
      odoStart: null,
      odoEnd: null,
      ...readings,
      origin: textOf(form.origin, 120),
      destination: textOf(form.destination, 120),
      purpose: textOf(form.purpose, 200),
      costPerKm: Math.min(DEAREST, costPerKm),
    },
  };
}

const textOf = (typed: string, most: number): string | null => cut(typed.trim(), most) || null;
