import { changesOf } from '@/lib/data/changesOf';
import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { amountOrNone, UNREAD } from '@/lib/format/money';
import { moneyStr, numStr } from '@/lib/format/numbers';
import { readQty } from '@/lib/format/quantity';

import type { FinSettings } from '../records';
import { DEFAULT_SETTINGS } from '../settings';

import { effectiveMeiLimit } from './limit';

/** The settings of a MEI as they are typed. */
export interface SettingsForm {
  das: string;
  day: string;
  limit: string;
  prolabore: string;
  reserve: string;
}

/** The limit is the one in force in that year. */
export const formOf = (settings: FinSettings, year: number): SettingsForm => ({
  das: moneyStr(settings.dasValue),
  day: String(settings.dasDay),
  limit: moneyStr(effectiveMeiLimit(settings.meiLimit, year)),
  prolabore: numStr(settings.prolaborePct),
  reserve: numStr(settings.reservePct),
});

export const settingsReader =
  (settings: FinSettings, year: number) =>
  (form: SettingsForm): FormRead<SettingsForm, Content<FinSettings>> => {
    const [prolaborePct, reservePct] = [readQty(form.prolabore), readQty(form.reserve)];
    const dasDay = Number(form.day);
    if (!(prolaborePct >= 0)) return { errors: { prolabore: TOO_MUCH } };
    if (!(reservePct >= 0 && prolaborePct + reservePct <= 100)) return { errors: { reserve: TOO_MUCH } };
    if (!(dasDay >= 1 && dasDay <= 28)) return { errors: { day: 'Dia do DAS entre 1 e 28.' } };
    const [das, typedLimit] = [amountOrNone(form.das), amountOrNone(form.limit)];
    if (das === null || das < 0) return { errors: { das: UNREAD } };
    if (typedLimit === null || typedLimit < 0) return { errors: { limit: UNREAD } };
    const limit = typedLimit || DEFAULT_SETTINGS.meiLimit;
    // Whoever has that of the law has chosen none, and gets the next one when the law raises it.
    const isOfLaw = limit === effectiveMeiLimit(null, year);
    const meiLimit = isOfLaw ? DEFAULT_SETTINGS.meiLimit : limit;
    const tax = { dasValue: das, dasDay, meiLimit };
    // Only a MEI sets these.
    const isMei = Object.keys(changesOf(tax, settings)).length > 0 || null;
    return { value: { ...tax, prolaborePct, reservePct, meiEnabled: settings.meiEnabled ?? isMei } };
  };

const TOO_MUCH = 'Retirada + reserva não podem passar de 100%.';
