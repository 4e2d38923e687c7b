/*
 * Describes the starting setup for people who sell food: price list, booking times, messages, and
 * the order of shortcuts and highlights. It is plain data, which kitPatch compares with a profile
 * to propose what is missing or still stock.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';

/**
 * The tip repeats figures of the price list, 7 days for the Marmita and 30 for party orders, so
 * change them together. {servico} stands in brackets after 'pedido' so that a name of either
 * gender fits, as in 'primeiro pedido (Entrega)'. The shortcuts leave out 'agendar', which
 * homeShortcuts then adds at the end.
 */
export const alimentacao: ProfessionKit = {
  kind: 'alimentacao',
  label: 'Alimentação',
  emoji: '🍰',
  tip: 'Marmita volta em ~7 dias e encomenda de festa em ~30. Lance os ingredientes como despesa do negócio para ver o lucro de verdade.',
  booking: { step: 60, noticeHours: 24, daysAhead: 30 },
  services: [
    { name: 'Encomenda de bolo', price: 120, durationMin: 30, frequencyDays: 30 },
    { name: 'Kit de doces (cento)', price: 90, durationMin: 30, frequencyDays: 30 },
    { name: 'Marmita da semana', price: 75, durationMin: 15, frequencyDays: 7 },
    { name: 'Salgados (cento)', price: 80, durationMin: 30, frequencyDays: 30 },
    { name: 'Entrega', price: 10, durationMin: 30, frequencyDays: 7 },
  ],

  velmora: VELMORA_BY_KIND.alimentacao,
  sumido: 'Oi {nome}! 😋 Faz tempo do seu último pedido e o cardápio tem novidades. Quer que eu te mande?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Este mês a sua encomenda vai com um docinho de presente. Um abraço, {profissional}.',
  boasvindas:
    'Oi {nome}, agradeço o seu primeiro pedido ({servico})! 😋 Espero que tenha gostado. Para a próxima encomenda, é só me chamar por aqui.',
  marco: 'Oi {nome}! Já são {visitas} pedidos com a gente 🎁 Agradeço muito a preferência!',

  shortcuts: [
    'vender',
    'cobrar',
    'velmoras',
    'marketing',
    'orcamentos',
    'produtos',
    'novoCliente',
    'campanhas',
    'despesa',
    'relatorio',
    'extrato',
    'voz',
    'lembrar',
  ],
  highlights: [
    'marketing',
    'velmoras',
    'orcamentos',
    'produtos',
    'convites',
    'vitrine',
    'fidelidade',
    'avaliacoes',
  ],
};
