/*
 * Gives the defaults of one trade, reached through `PRESETS` by its kind. Its booking differs from
 * that of kits such as `pets` and `salao`: `noticeHours` is 12 instead of 2, and `daysAhead` is 45
 * instead of 30.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';

/**
 * The messages say "sua última {servico}" and "sua primeira {servico}", so a service name must be
 * feminine, as 'Consulta' and 'Sessão de fisioterapia' are; a masculine one would break the
 * grammar. 'lembrar' is moved up ahead of 'marketing', so the shortcuts are written out: ending
 * them in `EVERYDAY` would list that id twice.
 */
export const saude: ProfessionKit = {
  kind: 'saude',
  label: 'Saúde',
  emoji: '🩺',
  tip: 'Sessão semanal volta em ~7 dias e velmora de consulta em ~30. A ficha de anamnese guarda histórico e assinatura do paciente.',
  booking: { step: 30, noticeHours: 12, daysAhead: 45 },
  services: [
    { name: 'Consulta', price: 200, durationMin: 50, frequencyDays: 30 },
    { name: 'Sessão de fisioterapia', price: 120, durationMin: 50, frequencyDays: 7 },
    { name: 'Consulta de nutrição', price: 180, durationMin: 60, frequencyDays: 30 },
    { name: 'Sessão de psicoterapia', price: 150, durationMin: 50, frequencyDays: 7 },
    { name: 'Velmora', price: 100, durationMin: 30, frequencyDays: 30 },
    { name: 'Avaliação inicial', price: 220, durationMin: 60, frequencyDays: 180 },
  ],

  velmora: VELMORA_BY_KIND.saude,
  sumido:
    'Oi {nome}, tudo bem com você? Faz um tempo da sua última {servico}. Tenho horários esta semana, se quiser retomar o acompanhamento.',
  aniversario: 'Feliz aniversário, {nome}! 🎉 Desejo muita saúde e um ano leve. Um abraço, {profissional}.',
  boasvindas:
    'Oi {nome}, agradeço a confiança na sua primeira {servico}. Qualquer dúvida, pode me escrever por aqui.\n' +
    'Para marcar o próximo horário: {link_agenda}',
  marco:
    'Oi {nome}! Já são {visitas} encontros cuidando da sua saúde 🎉 Parabéns pela constância!\n' +
    'Para marcar o próximo: {link_agenda}',

  shortcuts: [
    'agendar',
    'velmoras',
    'ficha',
    'cobrar',
    'lembrar',
    'marketing',
    'novoCliente',
    'campanhas',
    'voz',
    'despesa',
    'relatorio',
    'extrato',
  ],
  highlights: [
    'ficha',
    'velmoras',
    'agendaOnline',
    'clube',
    'convites',
    'marketing',
    'espera',
    'taxa',
    'avaliacoes',
  ],
};
