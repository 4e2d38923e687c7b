/*
 * Describes the starting setup for general services such as cleaning and repairs. It also serves
 * people whose trade is in their own words, so its texts speak of a 'serviço' and name no trade.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';
import { EVERYDAY } from './shortcuts';

/**
 * 'Fotógrafo' gets the messages of this kit, but firstServices gives it an empty price list, while
 * 'Diarista' gets the services below. Keep the texts neutral enough for both. The tip repeats the
 * 15 days of the Faxina and, as 6 months, the 180 of the Manutenção preventiva. The own shortcuts
 * come before the shared EVERYDAY ones, since the order is the one shown.
 */
export const autonomo: ProfessionKit = {
  kind: 'autonomo',
  label: 'Serviços gerais',
  emoji: '🧰',
  tip: 'Faxina volta em ~15 dias; manutenção preventiva em ~6 meses. Mande orçamento em PDF e lance o trajeto para saber o custo real.',
  booking: { step: 60, noticeHours: 12, daysAhead: 30 },
  services: [
    { name: 'Faxina completa', price: 180, durationMin: 240, frequencyDays: 15 },
    { name: 'Visita técnica', price: 100, durationMin: 60, frequencyDays: 180 },
    { name: 'Manutenção preventiva', price: 250, durationMin: 120, frequencyDays: 180 },
    { name: 'Pequenos reparos (hora)', price: 90, durationMin: 60, frequencyDays: 60 },
    { name: 'Instalação', price: 150, durationMin: 90, frequencyDays: 365 },
  ],

  velmora: VELMORA_BY_KIND.autonomo,
  sumido:
    'Oi {nome}, tudo bem? Faz um tempo do último serviço aí com você. Tenho horários esta semana, precisa de alguma coisa?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Este mês o próximo serviço tem um desconto de presente. Um abraço, {profissional}.',
  boasvindas:
    'Oi {nome}, agradeço a confiança no meu trabalho ({servico})! Se precisar de qualquer ajuste, é só me chamar.\n' +
    'Para marcar o próximo serviço: {link_agenda}',
  marco:
    'Oi {nome}! Já são {visitas} serviços com você 🎉 Agradeço muito a confiança!\n' +
    'Para marcar o próximo: {link_agenda}',

  shortcuts: ['agendar', 'orcamentos', 'cobrar', 'velmoras', 'deslocamentos', 'marketing', ...EVERYDAY],
  highlights: [
    'orcamentos',
    'velmoras',
    'deslocamentos',
    'marketing',
    'agendaOnline',
    'convites',
    'avaliacoes',
    'taxa',
  ],
};
