import { profKind, type ProfessionKind } from '../professions';

import { alimentacao } from './alimentacao';
import { aulas } from './aulas';
import { automotivo } from './automotivo';
import { autonomo } from './autonomo';
import { barbearia } from './barbearia';
import { comercio } from './comercio';
import { estetica } from './estetica';
import { optionOf } from './options';
import { outro } from './outro';
import { pets } from './pets';
import type { KitService, ProfessionKit } from './records';
import { salao } from './salao';
import { saude } from './saude';
import { sobrancelha } from './sobrancelha';
import { unhas } from './unhas';

export const PRESETS: Record<ProfessionKind, ProfessionKit> = {
  barbearia,
  salao,
  estetica,
  unhas,
  sobrancelha,
  comercio,
  alimentacao,
  aulas,
  autonomo,
  saude,
  pets,
  automotivo,
  outro,
};

/** The kit of a profession as typed; there is always one. */
export const presetFor = (profession?: string | null): ProfessionKit => PRESETS[profKind(profession)];

/**
 * The price list that a trade gets without asking, open to clients at once. In own words it gets none: a photographer's
 * kit is that of all odd jobs, and would offer cleaning.
 */
export const firstServices = (profession: string): KitService[] =>
  optionOf(profession) ? presetFor(profession).services : [];
