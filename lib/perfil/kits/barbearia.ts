/*
 * Describes the starting setup for barbers, with short services, quick returns and a casual tone
 * in the messages. The tests use it as their main example, so a change to its services, texts or
 * times can show up there.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';
import { EVERYDAY } from './shortcuts';

/**
 * queueEnabled travels with the booking when kitPatch copies it, but it is not among the times
 * that decide whether the kit is already in place, so a person who turns it off later is not asked
 * again. Without a visit, {servico} in the birthday text is the client's usual service, or
 * 'atendimento' if there is none. The tip's 21 and 14 days are those of Corte and Barba.
 */
export const barbearia: ProfessionKit = {
  kind: 'barbearia',
  label: 'Barbearia',
  emoji: '💈',
  tip: 'Corte volta em ~21 dias e barba em ~14. Clientes com 3 visitas ou mais ganham o ritmo próprio.',
  booking: { step: 30, noticeHours: 1, daysAhead: 21, queueEnabled: true },
  services: [
    { name: 'Corte', price: 45, durationMin: 30, frequencyDays: 21 },
    { name: 'Barba', price: 35, durationMin: 30, frequencyDays: 14 },
    { name: 'Corte + barba', price: 70, durationMin: 60, frequencyDays: 21 },
    { name: 'Degradê', price: 50, durationMin: 40, frequencyDays: 15 },
    { name: 'Pezinho (acabamento)', price: 15, durationMin: 15, frequencyDays: 10 },
    { name: 'Sobrancelha na navalha', price: 15, durationMin: 15, frequencyDays: 21 },
  ],

  velmora: VELMORA_BY_KIND.barbearia,
  sumido:
    'Fala, {nome}! Sumiu, hein? 💈 Faz tempo do seu último {servico}. Tenho horário esta semana, bora deixar o visual em dia?',
  aniversario:
    'Fala, {nome}! Feliz aniversário! 🎉 Este mês tem desconto de presente em {servico}. Abraço, {profissional}.',
  boasvindas:
    'Fala, {nome}! Valeu pela visita, foi um prazer cuidar do seu visual ({servico}) 💈\n' +
    'Já quer garantir a próxima? Escolhe teu horário aqui: {link_agenda}',
  marco:
    'Fala, {nome}! Já são {visitas} visitas na cadeira 🎉 Valeu demais pela confiança!\n' +
    'Bora marcar a próxima? {link_agenda}',

  shortcuts: ['agendar', 'velmoras', 'fila', 'cobrar', 'vagos', 'clube', ...EVERYDAY],
  highlights: [
    'velmoras',
    'fila',
    'rodizio',
    'vagos',
    'convites',
    'clube',
    'agendaOnline',
    'equipe',
    'taxa',
    'fidelidade',
  ],
};
