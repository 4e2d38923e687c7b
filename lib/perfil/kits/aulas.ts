/*
 * Describes the starting setup for teachers and consultants, from prices and booking times to
 * messages and menu order. The invitation comes from the shared table, while the other four texts
 * are written here and serve inviteTemplate or kitPatch.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';
import { EVERYDAY } from './shortcuts';

/**
 * The words 'da sua última {servico}' need a feminine name, which the five services have: 'da sua
 * última Aula particular'. Keep to that when adding one. The 7 and 30 days of the tip are those of
 * the classes and of the Consultoria. In boasvindas and marco the link ends a line of its own,
 * which can go without harm to the thanks.
 */
export const aulas: ProfessionKit = {
  kind: 'aulas',
  label: 'Aulas e consultoria',
  emoji: '📚',
  tip: 'Aula semanal volta em ~7 dias e consultoria em ~30. Turmas guardam presença e mensalidade de cada aluno.',
  booking: { step: 60, noticeHours: 4, daysAhead: 30 },
  services: [
    { name: 'Aula particular', price: 80, durationMin: 60, frequencyDays: 7 },
    { name: 'Aula em grupo', price: 50, durationMin: 60, frequencyDays: 7 },
    { name: 'Consultoria (1 hora)', price: 200, durationMin: 60, frequencyDays: 30 },
    { name: 'Avaliação inicial', price: 100, durationMin: 60, frequencyDays: 90 },
    { name: 'Mentoria mensal', price: 350, durationMin: 90, frequencyDays: 30 },
  ],

  velmora: VELMORA_BY_KIND.aulas,
  sumido:
    'Oi {nome}, tudo bem? Faz um tempo da sua última {servico}. Tenho horários esta semana, vamos retomar o ritmo?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Que seja um ano de muito aprendizado e boas conquistas. Um abraço, {profissional}.',
  boasvindas:
    'Oi {nome}, agradeço a confiança! Foi muito bom começar com você ({servico}).\n' +
    'Para já deixar o próximo horário reservado: {link_agenda}',
  marco:
    'Oi {nome}! Já são {visitas} encontros 🎉 Parabéns pela dedicação, dá gosto de ver a sua evolução!\n' +
    'Para marcar o próximo: {link_agenda}',

  shortcuts: ['agendar', 'turmas', 'cobrar', 'velmoras', 'marketing', ...EVERYDAY],
  highlights: ['turmas', 'velmoras', 'marketing', 'agendaOnline', 'convites', 'clube', 'taxa', 'avaliacoes'],
};
