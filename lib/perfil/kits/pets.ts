/*
 * Supplies the starting values of one trade as plain data: booking rules, a price list, client
 * messages and two orderings of shortcut ids. `PRESETS` registers the object, `presetFor` hands it
 * out, and the menu functions turn its ids into `SHORTCUTS` entries. The words in braces are still
 * placeholders here.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';
import { EVERYDAY } from './shortcuts';

/**
 * `EVERYDAY` comes last, so the seven ids before it lead the home screen, 14 in all. They already
 * include all of `DEFAULT_SHORTCUTS`, so `homeShortcuts` appends nothing. The tip repeats 15, 30
 * and 365 days from the services; change both together.
 */
export const pets: ProfessionKit = {
  kind: 'pets',
  label: 'Pets',
  emoji: '🐾',
  tip: 'Banho volta em ~15 dias e banho e tosa em ~30; vacina, uma vez por ano. Anote o nome e a raça do pet nas observações do cliente.',
  booking: { step: 30, noticeHours: 2, daysAhead: 30 },
  services: [
    { name: 'Banho', price: 60, durationMin: 60, frequencyDays: 15 },
    { name: 'Banho e tosa', price: 100, durationMin: 90, frequencyDays: 30 },
    { name: 'Tosa higiênica', price: 50, durationMin: 40, frequencyDays: 30 },
    { name: 'Consulta veterinária', price: 180, durationMin: 30, frequencyDays: 180 },
    { name: 'Vacina', price: 120, durationMin: 15, frequencyDays: 365 },
    { name: 'Hidratação de pelos', price: 40, durationMin: 30, frequencyDays: 30 },
  ],

  velmora: VELMORA_BY_KIND.pets,
  sumido:
    'Oi {nome}! 🐾 Estamos com saudade do seu pet, faz um tempo da última visita. Tenho horários esta semana, vamos deixar ele cheiroso?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Este mês o seu pet ganha um mimo na próxima visita. Um abraço, {profissional}.',
  boasvindas:
    'Oi {nome}! Agradeço a visita, foi uma alegria cuidar do seu pet ({servico}) 🐾\n' +
    'Para já deixar a próxima marcada: {link_agenda}',
  marco:
    'Oi {nome}! O seu pet já fez {visitas} visitas por aqui 🎁 Agradeço muito a confiança!\n' +
    'Para marcar a próxima: {link_agenda}',

  shortcuts: ['agendar', 'velmoras', 'cobrar', 'vender', 'vagos', 'marketing', 'produtos', ...EVERYDAY],
  highlights: [
    'velmoras',
    'vagos',
    'clube',
    'produtos',
    'marketing',
    'convites',
    'fidelidade',
    'agendaOnline',
    'avaliacoes',
  ],
};
