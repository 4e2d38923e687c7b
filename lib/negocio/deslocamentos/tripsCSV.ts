/*
 * Turns trips into semicolon-separated text: a heading, then one line for each trip, with no line
 * break at the end. Only the typed texts are quoted.
 */
import { noFormula } from '@/lib/format/csv';
import { isoToBr } from '@/lib/format/dates';
import { centsStr, numStr } from '@/lib/format/numbers';

import type { Trip } from './records';
import { scopeName, tripCost } from './trips';

/** The logbook as a spreadsheet, in the order of the list. */
export const tripsCSV = (trips: readonly Trip[]): string =>
  [
    'Data;Origem;Destino;Finalidade;Tipo;Km;Custo por km;Custo',
    ...trips.map((trip) =>
      [
        isoToBr(trip.date),
        quoted(trip.origin),
        quoted(trip.destination),
        quoted(trip.purpose),
        scopeName(trip),
        numStr(trip.km),
        centsStr(trip.costPerKm),
        centsStr(tripCost(trip)),
      ].join(';'),
    ),
  ].join('\n');

/**
 * A missing text becomes an empty quoted cell. Doubled quotes keep a semicolon or line break
 * inside its cell.
 */
const quoted = (text?: string | null): string => `"${noFormula(text ?? '').replaceAll('"', '""')}"`;
