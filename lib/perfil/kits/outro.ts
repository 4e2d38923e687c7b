import { BOASVINDAS_DEFAULT, MARCO_DEFAULT, VELMORA_DEFAULT } from '../inviteTexts';

import type { ProfessionKit } from './records';
import { DEFAULT_SHORTCUTS } from './shortcuts';

/** No trade, or one that the app does not know: the general defaults. It is never offered as a kit. */
export const outro: ProfessionKit = {
  kind: 'outro',
  label: 'Serviços',
  emoji: '',
  tip: '',
  booking: { step: 30, noticeHours: 2, daysAhead: 30 },
  services: [],

  velmora: VELMORA_DEFAULT,
  sumido: '',
  aniversario: '',
  boasvindas: BOASVINDAS_DEFAULT,
  marco: MARCO_DEFAULT,

  shortcuts: DEFAULT_SHORTCUTS,
  highlights: ['velmoras', 'convites', 'agendaOnline', 'campanhas', 'espera', 'taxa'],
};
