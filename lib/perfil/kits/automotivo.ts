/*
 * Describes the starting setup for car services: what they cost, how long they take, when they
 * fall due again, and the texts and menu entries that go with them. Other code reads it as data
 * and copies from it what a profile lacks.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';
import { EVERYDAY } from './shortcuts';

/**
 * The '6 meses' of the tip are the 180 days of Troca de óleo and Revisão preventiva, and its 15
 * days those of the Lavagem, so the two places must agree. The names differ in gender, Lavagem
 * beside Polimento, which is why boasvindas puts {servico} in brackets. In marco the caller
 * supplies {visitas}: with 10 it reads 'já passou 10 vezes por aqui'.
 */
export const automotivo: ProfessionKit = {
  kind: 'automotivo',
  label: 'Automotivo',
  emoji: '🚗',
  tip: 'Lavagem volta em ~15 dias; troca de óleo e revisão em ~6 meses. Mande orçamento em PDF antes de começar o serviço.',
  booking: { step: 60, noticeHours: 4, daysAhead: 30 },
  services: [
    { name: 'Lavagem completa', price: 70, durationMin: 60, frequencyDays: 15 },
    { name: 'Higienização interna', price: 250, durationMin: 180, frequencyDays: 90 },
    { name: 'Polimento', price: 400, durationMin: 240, frequencyDays: 180 },
    { name: 'Troca de óleo', price: 180, durationMin: 40, frequencyDays: 180 },
    { name: 'Revisão preventiva', price: 350, durationMin: 120, frequencyDays: 180 },
    { name: 'Alinhamento e balanceamento', price: 120, durationMin: 60, frequencyDays: 180 },
  ],

  velmora: VELMORA_BY_KIND.automotivo,
  sumido:
    'Oi {nome}, tudo bem? Faz um tempo que o seu carro não passa por aqui 🚗 Tenho horários esta semana, vamos deixar tudo em dia?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Este mês o próximo serviço do seu carro tem um desconto de presente. Um abraço, {profissional}.',
  boasvindas:
    'Oi {nome}, agradeço a confiança em deixar o carro com a gente ({servico})! 🚗 Qualquer coisa que notar, é só me chamar.',
  marco:
    'Oi {nome}! O seu carro já passou {visitas} vezes por aqui 🎁 Agradeço muito a confiança!\n' +
    'Para marcar a próxima: {link_agenda}',

  shortcuts: ['agendar', 'orcamentos', 'cobrar', 'velmoras', 'vagos', 'marketing', 'produtos', ...EVERYDAY],
  highlights: [
    'orcamentos',
    'velmoras',
    'vagos',
    'clube',
    'marketing',
    'convites',
    'fidelidade',
    'avaliacoes',
    'taxa',
  ],
};
