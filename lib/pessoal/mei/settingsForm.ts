import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { parseMoney } from '@/lib/format/money';
import { numStr, toNum } from '@/lib/format/numbers';

import type { FinSettings } from '../records';
import { DEFAULT_SETTINGS } from '../settings';

/** The settings of a MEI as they are typed. */
export interface SettingsForm {
  das: string;
  day: string;
  limit: string;
  prolabore: string;
  reserve: string;
}

/** The limit is the stored one: whoever has never chosen one keeps that of the law, also when the law raises it. */
export const formOf = (settings: FinSettings): SettingsForm => ({
  das: numStr(settings.dasValue),
  day: String(settings.dasDay),
  limit: numStr(settings.meiLimit),
  prolabore: numStr(settings.prolaborePct),
  reserve: numStr(settings.reservePct),
});

export function readSettingsForm(
  form: SettingsForm,
): FormRead<SettingsForm, Omit<Content<FinSettings>, 'meiEnabled'>> {
  const [prolaborePct, reservePct] = [toNum(form.prolabore), toNum(form.reserve)];
  const dasDay = Number(form.day);
  if (!(prolaborePct >= 0)) return { errors: { prolabore: TOO_MUCH } };
  if (!(reservePct >= 0 && prolaborePct + reservePct <= 100)) return { errors: { reserve: TOO_MUCH } };
  if (!(dasDay >= 1 && dasDay <= 28)) return { errors: { day: 'Dia do DAS entre 1 e 28.' } };
  return {
    value: {
      dasValue: amountIn(form.das) ?? 0,
      dasDay,
      meiLimit: amountIn(form.limit) || DEFAULT_SETTINGS.meiLimit,
      prolaborePct,
      reservePct,
    },
  };
}

const TOO_MUCH = 'Retirada + reserva não podem passar de 100%.';

/** Null for none, and for one below zero. */
function amountIn(text: string): number | null {
  const amount = parseMoney(text);
  return amount !== null && amount >= 0 ? amount : null;
}
