/*
 * Describes a trade's defaults as one constant that `presetFor` returns for its kind. Two entries
 * of `PROF_OPTIONS`, 'Cabeleireiro(a)' and 'Maquiador(a)', lead to it, so an edit to the services
 * or messages reaches both professions.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';

/**
 * The shortcuts are written out because 'ficha' stands between 'campanhas' and 'voz', an order
 * that spreading `EVERYDAY` would not give. All ten default ids are among the 13, so
 * `homeShortcuts` adds none. In the messages {servico} follows "horário de", which reads well with
 * a masculine or a feminine service name.
 */
export const salao: ProfessionKit = {
  kind: 'salao',
  label: 'Salão',
  emoji: '💇',
  tip: 'Raiz da coloração volta em ~30 dias e escova em ~7. Guarde a fórmula da cor nas observações do cliente.',
  booking: { step: 30, noticeHours: 2, daysAhead: 30 },
  services: [
    { name: 'Corte feminino', price: 90, durationMin: 60, frequencyDays: 45 },
    { name: 'Escova', price: 60, durationMin: 45, frequencyDays: 7 },
    { name: 'Coloração (raiz)', price: 160, durationMin: 120, frequencyDays: 30 },
    { name: 'Mechas / luzes', price: 350, durationMin: 180, frequencyDays: 90 },
    { name: 'Hidratação', price: 80, durationMin: 45, frequencyDays: 15 },
    { name: 'Progressiva', price: 280, durationMin: 180, frequencyDays: 90 },
  ],

  velmora: VELMORA_BY_KIND.salao,
  sumido:
    'Oi {nome}! 💖 Senti sua falta: faz um tempinho do seu último horário de {servico}. Tenho horários esta semana, vamos deixar tudo lindo de novo?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Este mês tem um mimo meu esperando você no seu horário de {servico}. Um beijo, {profissional}.',
  boasvindas:
    'Oi {nome}! Obrigada pela visita, amei cuidar de você ({servico}) 💖\n' +
    'Quando quiser voltar, é só escolher o horário aqui: {link_agenda}',
  marco:
    'Oi {nome}! Esta foi a sua visita número {visitas} 🎉 Obrigada pelo carinho e pela confiança!\n' +
    'Para reservar a próxima: {link_agenda}',

  shortcuts: [
    'agendar',
    'velmoras',
    'cobrar',
    'vagos',
    'espera',
    'novoCliente',
    'campanhas',
    'ficha',
    'voz',
    'lembrar',
    'despesa',
    'relatorio',
    'extrato',
  ],
  highlights: [
    'velmoras',
    'vagos',
    'convites',
    'espera',
    'agendaOnline',
    'vitrine',
    'ficha',
    'taxa',
    'fidelidade',
  ],
};
