/*
 * Holds the fixed audiences and texts that a campaign can start from. A preset's filter goes to
 * applySegment, which picks the clients, and to describeSegment, which words it; its message keeps
 * placeholders in braces until a text is filled in. Position matters: FIRST_DRAFT takes its filter
 * from index 3 and its message from index 2, so reordering the list changes the first draft.
 */
import type { SegmentFilter } from './segments';

/**
 * Filter and message can be used apart, as FIRST_DRAFT does with two presets, so neither may rely
 * on the other.
 */
export interface SegmentPreset {
  name: string;
  /**
   * lastVisitOver is strict and the other bounds include their number: with 90, a client counts
   * from day 91, while minSpent 500 takes one who spent exactly 500. Audiences may overlap: 600
   * spent and a visit 100 days ago meets both the first preset and "VIP".
   */
  filter: SegmentFilter;
  message: string;
}

/** Ready-made audiences. A filter on the screen is one of these when it has the same keys in the same order. */
export const SEGMENT_PRESETS: readonly SegmentPreset[] = [
  {
    name: 'Melhores clientes',
    filter: { minSpent: 300, lastVisitWithin: 120 },
    message:
      'Oi {nome}! Você é das clientes mais especiais por aqui 💛 Separei um horário com prioridade para você esta semana. Quer marcar? {profissional}',
  },
  {
    name: 'Vieram só uma vez',
    filter: { maxVisits: 1, lastVisitOver: 30, noUpcoming: true },
    message:
      'Oi {nome}! Faz um tempinho desde o seu {servico}. Que tal voltar? Tenho horários livres nesta semana. {profissional}',
  },
  {
    name: 'Sumidos há 90 dias',
    filter: { lastVisitOver: 90, noUpcoming: true },
    message: 'Oi {nome}, sentimos sua falta! Quer marcar seu {servico}? {profissional}',
  },
  {
    name: 'Inativos há 60 dias',
    filter: { lastVisitOver: 60, noUpcoming: true },
    message:
      'Oi {nome}! Já faz uns dois meses do seu {servico}. Bora renovar? Tenho horários nesta semana. {profissional}',
  },
  {
    name: 'VIP',
    filter: { minSpent: 500 },
    message:
      'Oi {nome}! Você é cliente VIP aqui 💎 Quero te oferecer prioridade na agenda deste mês. Quer escolher um horário? {profissional}',
  },
  {
    name: 'Faltaram',
    filter: { minNoShows: 1, noUpcoming: true },
    message:
      'Oi {nome}, tudo bem? Sentimos sua falta no último horário. Quer remarcar? É só me dizer o melhor dia. {profissional}',
  },
  {
    name: 'Aniversariantes do mês',
    filter: { birthdayMonth: true },
    message: 'Feliz aniversário, {nome}! 🎉 Neste mês você tem um mimo especial aqui. {profissional}',
  },
];

/** Texts for an e-mail. */
export const CAMPAIGN_TEMPLATES: readonly { name: string; subject: string; message: string }[] = [
  {
    name: 'Horários livres',
    subject: 'Abri horários nesta semana',
    message:
      'Oi {nome}! Abri alguns horários nesta semana para {servico}. Quer garantir o seu? {profissional}',
  },
  {
    name: 'Promoção',
    subject: 'Uma condição especial para você',
    message:
      'Oi {nome}! Nesta semana tem condição especial em {servico}. Responda esta mensagem para agendar. {profissional}',
  },
  {
    name: 'Novidade',
    subject: 'Novidade por aqui',
    message: 'Oi {nome}! Tenho uma novidade: novos serviços e horários. Quer conhecer? {profissional}',
  },
  {
    name: 'Volta',
    subject: 'Sentimos sua falta',
    message: 'Oi {nome}, sentimos sua falta! Que tal marcar seu {servico}? {profissional}',
  },
];
