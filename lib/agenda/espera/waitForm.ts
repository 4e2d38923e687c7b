/*
 * Turns a waitlist wish between its typed form and the content of an entry. `newWait` fills a
 * blank form, and `readWait` gives back either the first error found or a value ready to be
 * stored.
 */
import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { addDays, brToIso, isoToBr, type Day } from '@/lib/format/dates';

import type { WaitlistEntry, WaitPeriod } from './records';

/** A wish as it is typed, its days as DD/MM/AAAA. */
export interface WaitForm {
  /** Empty until a client is chosen. */
  clientId: string;
  service: string;
  from: string;
  to: string;
  period: WaitPeriod;
  note: string;
}

const USUAL_DAYS = 14;

/**
 * Opened on 08/03/2027, the form proposes 08/03/2027 to 22/03/2027.
 */
export const newWait = (clientId: string, today: Day): WaitForm => ({
  clientId,
  service: '',
  from: isoToBr(today),
  to: isoToBr(addDays(today, USUAL_DAYS)),
  period: 'qualquer',
  note: '',
});

/** Without a service, the client wants the usual one. */
export const readWait =
  (usualService: (clientId: string) => string | undefined) =>
  ({ clientId, service, from, to, period, note }: WaitForm): FormRead<WaitForm, Content<WaitlistEntry>> => {
    const [dateFrom, dateTo] = [brToIso(from), brToIso(to)];
    if (!clientId) return { errors: { clientId: 'Escolha o cliente.' } };
    if (!dateFrom) return { errors: { from: WRONG_DAYS } };
    // ISO days compare correctly as text; a single day, with both ends equal, is accepted.
    if (!dateTo || dateTo < dateFrom) return { errors: { to: WRONG_DAYS } };
    return {
      value: {
        clientId,
        service: service.trim() || usualService(clientId) || null,
        dateFrom,
        dateTo,
        period,
        note: note.trim() || null,
        offeredAt: null,
        done: false,
      },
    };
  };

/**
 * May stand below `readWait`, which reads it only when a form is checked.
 */
const WRONG_DAYS = 'Confira o período (DD/MM/AAAA).';
