import { compare } from '@/lib/format/compare';
import { roundCents, sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import type { Trip } from './records';

/** Most trips are made for the business. */
export const TRIP_SCOPES: [Trip['scope'], label: string][] = [
  ['negocio', 'Negócio'],
  ['pessoal', 'Pessoal'],
];

export const scopeName = ({ scope }: Pick<Trip, 'scope'>): string =>
  scope === 'negocio' ? 'Negócio' : 'Pessoal';

type Distance = Partial<Pick<Trip, 'km' | 'odoStart' | 'odoEnd'>>;

/** The way by the odometer when both readings make one, else as it was typed; 0 for none. */
export function tripKm({ km = 0, odoStart, odoEnd }: Distance): number {
  const driven = (odoEnd ?? NaN) - (odoStart ?? NaN);
  if (Number.isFinite(driven) && driven > 0) return oneDecimal(driven);
  return Number.isFinite(km) && km > 0 ? oneDecimal(km) : 0;
}

export const tripCost = ({ km, costPerKm }: Pick<Trip, 'km' | 'costPerKm'>): number =>
  roundCents(km * costPerKm);

/** What a kilometre costs in fuel; 0 while one of the two is missing. */
export const costPerKmFrom = (litrePrice: number, kmPerLitre: number): number =>
  litrePrice > 0 && kmPerLitre > 0 ? roundCents(litrePrice / kmPerLitre) : 0;

/** Casa → Cliente Lia; empty when neither was given. */
export const routeOf = ({ origin, destination }: Trip): string =>
  [origin, destination].filter(Boolean).join(' → ');

/** Costs in reais. */
export interface TripMonth {
  /** The newest first. */
  list: Trip[];
  count: number;
  km: number;
  bizKm: number;
  bizCost: number;
  personalCost: number;
}

export function tripsMonth(trips: readonly Trip[], month: Month): TripMonth {
  const list = trips
    .filter(({ date }) => date.startsWith(month))
    .sort((a, b) => compare(b.date, a.date) || b.createdAt - a.createdAt);
  const business = list.filter(({ scope }) => scope === 'negocio');
  const personal = list.filter(({ scope }) => scope !== 'negocio');
  return {
    list,
    count: list.length,
    km: kmOf(list),
    bizKm: kmOf(business),
    bizCost: sum(business.map(tripCost)),
    personalCost: sum(personal.map(tripCost)),
  };
}

const kmOf = (trips: Trip[]): number => oneDecimal(trips.reduce((total, { km }) => total + km, 0));

/** 132,55 less 120 is a trace off 12,55: like the halves of money, it has to go up. */
const oneDecimal = (km: number): number => Math.round(roundCents(km / 10) * 100) / 10;
