/*
 * Describes the starting setup for beauty treatments that run in sessions, with returns after 7,
 * 15 or 30 days and messages that speak of the next session.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';
import { EVERYDAY } from './shortcuts';

/**
 * The texts say 'sessão de {servico}', so the grammar hangs on 'sessão' and a name of either
 * gender fits: 'sessão de Limpeza de pele', 'sessão de Peeling'. Keep that form when rewording.
 * daysAhead is 45, longer than the longest return of 30 days, so a client can book the next
 * session at the current one. If the sender has no name, 'Um beijo, {profissional}.' shortens to
 * 'Um beijo.'
 */
export const estetica: ProfessionKit = {
  kind: 'estetica',
  label: 'Estética',
  emoji: '✨',
  tip: 'Pacotes de sessões ficam no cliente (Vender pacote) e descontam a cada sessão realizada.',
  booking: { step: 30, noticeHours: 4, daysAhead: 45 },
  services: [
    { name: 'Limpeza de pele', price: 150, durationMin: 75, frequencyDays: 30 },
    { name: 'Drenagem linfática', price: 120, durationMin: 60, frequencyDays: 7 },
    { name: 'Massagem modeladora', price: 120, durationMin: 60, frequencyDays: 7 },
    { name: 'Depilação com cera (pernas)', price: 70, durationMin: 40, frequencyDays: 30 },
    { name: 'Peeling', price: 180, durationMin: 60, frequencyDays: 30 },
    { name: 'Massagem relaxante', price: 130, durationMin: 60, frequencyDays: 15 },
  ],

  velmora: VELMORA_BY_KIND.estetica,
  sumido:
    'Oi {nome}! ✨ Senti sua falta por aqui: faz um tempinho da sua última sessão de {servico}. Tenho horários esta semana, vamos retomar o seu cuidado?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Este mês a sua sessão de {servico} tem um mimo especial. Um beijo, {profissional}.',
  boasvindas:
    'Oi {nome}! Obrigada pela confiança, foi um prazer cuidar de você na sessão de {servico} ✨\n' +
    'Para manter o resultado, já deixe a próxima marcada: {link_agenda}',
  marco:
    'Oi {nome}! Já são {visitas} sessões cuidando de você 🎉 Obrigada por confiar no meu trabalho!\n' +
    'Para marcar a próxima: {link_agenda}',

  shortcuts: ['agendar', 'velmoras', 'ficha', 'cobrar', 'vagos', 'vitrine', ...EVERYDAY],
  highlights: [
    'velmoras',
    'ficha',
    'vitrine',
    'convites',
    'vagos',
    'agendaOnline',
    'espera',
    'taxa',
    'avaliacoes',
  ],
};
