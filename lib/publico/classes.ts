/*
 * Turns an open class into the short Portuguese texts that name it, date it and tell its free
 * places.
 */
import { fmtLong } from '@/lib/format/dates';

import type { OpenClass } from './answers';

/** Pilates · seg, 5 jan 18:00 */
export const classLabel = (one: OpenClass): string => `${one.name} · ${classTime(one)}`;

export const classTime = ({ date, time }: OpenClass): string => `${fmtLong(date)} ${time}`;

/**
 * With no spots left, the length of the queue takes their place: 0 spots and 3 waiting give
 * "lotada, 3 na espera".
 */
export const placesLabel = ({ spots, waiting }: OpenClass): string =>
  spots > 0 ? `${spots} vaga(s)` : `lotada, ${waiting} na espera`;
