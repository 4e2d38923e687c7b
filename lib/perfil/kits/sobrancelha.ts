/*
 * Sets out what one trade starts with, as data that other modules read through `presetFor`.
 * `useKit` offers it to the profile, `firstServices` takes its price list, and `menu.ts` resolves
 * its shortcut ids.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';
import { EVERYDAY } from './shortcuts';

/**
 * `kind` must equal the key in `PRESETS`: `menuHighlights` reads it from the kit to choose the
 * title, and 'outro' here would make the menu block disappear. The tip quotes the 15 and 45 days
 * of the services below, so they change together. Six ids come before `EVERYDAY`, which makes 13
 * on the home screen with no default left to append.
 */
export const sobrancelha: ProfessionKit = {
  kind: 'sobrancelha',
  label: 'Sobrancelha e cílios',
  emoji: '👁️',
  tip: 'Manutenção de cílios volta em ~15 dias; lash lifting e brow lamination em ~45.',
  booking: { step: 30, noticeHours: 2, daysAhead: 30 },
  services: [
    { name: 'Design de sobrancelha', price: 45, durationMin: 30, frequencyDays: 15 },
    { name: 'Design com henna', price: 60, durationMin: 45, frequencyDays: 15 },
    { name: 'Brow lamination', price: 130, durationMin: 60, frequencyDays: 45 },
    { name: 'Extensão de cílios', price: 160, durationMin: 120, frequencyDays: 21 },
    { name: 'Manutenção de cílios', price: 90, durationMin: 60, frequencyDays: 15 },
    { name: 'Lash lifting', price: 120, durationMin: 60, frequencyDays: 45 },
  ],

  velmora: VELMORA_BY_KIND.sobrancelha,
  sumido:
    'Oi {nome}! ✨ Senti sua falta: faz um tempinho do seu último horário de {servico}. Tenho horários esta semana, vamos renovar esse olhar?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Este mês o seu horário de {servico} tem um mimo especial. Um beijo, {profissional}.',
  boasvindas:
    'Oi {nome}! Obrigada pela visita, amei cuidar do seu olhar ({servico}) ✨\n' +
    'Para manter o olhar em dia, já deixe o próximo horário marcado: {link_agenda}',
  marco:
    'Oi {nome}! Já são {visitas} visitas cuidando do seu olhar 🎉 Obrigada pela confiança!\n' +
    'Para marcar a próxima: {link_agenda}',

  shortcuts: ['agendar', 'velmoras', 'cobrar', 'vagos', 'ficha', 'fidelidade', ...EVERYDAY],
  highlights: ['velmoras', 'vagos', 'convites', 'ficha', 'fidelidade', 'agendaOnline', 'vitrine', 'taxa'],
};
