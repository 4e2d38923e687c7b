/*
 * Bundles the defaults of one trade into a single constant, selected by its kind in `PRESETS`. Its
 * lists of ids mean nothing until `menu.ts` looks them up in `SHORTCUTS`.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';
import { EVERYDAY } from './shortcuts';

/**
 * The combined 'Pé e mão' follows from the two single services: its 90 minutes are 45 + 45, its
 * price of 70 is 5 below 35 + 40, and its 10 days are the shorter of 10 and 15. Adjust it when
 * either one changes. The tip repeats the 21 and 10 days. Unlike `sumido` and `aniversario`,
 * `boasvindas` names no {servico}.
 */
export const unhas: ProfessionKit = {
  kind: 'unhas',
  label: 'Unhas',
  emoji: '💅',
  tip: 'Manutenção do alongamento volta em ~21 dias; mão simples em ~10.',
  booking: { step: 30, noticeHours: 2, daysAhead: 30 },
  services: [
    { name: 'Mão', price: 35, durationMin: 45, frequencyDays: 10 },
    { name: 'Pé', price: 40, durationMin: 45, frequencyDays: 15 },
    { name: 'Pé e mão', price: 70, durationMin: 90, frequencyDays: 10 },
    { name: 'Esmaltação em gel', price: 70, durationMin: 60, frequencyDays: 15 },
    { name: 'Alongamento em gel', price: 160, durationMin: 120, frequencyDays: 21 },
    { name: 'Manutenção do alongamento', price: 90, durationMin: 90, frequencyDays: 21 },
  ],

  velmora: VELMORA_BY_KIND.unhas,
  sumido:
    'Oi {nome}! 💅 Que saudade! Faz um tempinho do seu último horário de {servico}. Tenho vaga esta semana, vamos deixar as unhas lindas de novo?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Este mês tem um mimo meu no seu horário de {servico}. Um beijo, {profissional}.',
  boasvindas:
    'Oi {nome}! Obrigada pela visita, amei cuidar das suas unhas 💅\n' +
    'Para já garantir a próxima, escolha o horário aqui: {link_agenda}',
  marco:
    'Oi {nome}! Esta foi a sua visita número {visitas} 🎉 Obrigada pelo carinho de sempre!\n' +
    'Para marcar a próxima: {link_agenda}',

  shortcuts: ['agendar', 'velmoras', 'cobrar', 'vagos', 'espera', 'fidelidade', ...EVERYDAY],
  highlights: ['velmoras', 'vagos', 'convites', 'espera', 'fidelidade', 'agendaOnline', 'vitrine', 'taxa'],
};
