/*
 * Describes the starting setup for shops, where a purchase takes the place of a visit: the
 * services are kinds of sale, and the messages invite a reply rather than a booking.
 */
import { VELMORA_BY_KIND } from '../inviteTexts';

import type { ProfessionKit } from './records';

/**
 * In marco {visitas} serves as a position, not as a total: 10 gives 'compra de número 10'. None of
 * the texts has a link, so they read the same whether online booking is open or not. The shortcuts
 * are listed in full, without EVERYDAY, so that selling comes first and 'agendar' last. The 30
 * days of the tip are those of Compra na loja.
 */
export const comercio: ProfessionKit = {
  kind: 'comercio',
  label: 'Loja',
  emoji: '🛍️',
  tip: 'Cliente que compra todo mês volta em ~30 dias. Cadastre os produtos em Loja para ver lucro e estoque baixo.',
  booking: { step: 30, noticeHours: 2, daysAhead: 30 },
  services: [
    { name: 'Compra na loja', price: 80, durationMin: 15, frequencyDays: 30 },
    { name: 'Encomenda', price: 150, durationMin: 15, frequencyDays: 45 },
    { name: 'Entrega em casa', price: 15, durationMin: 30, frequencyDays: 30 },
    { name: 'Troca / ajuste', price: 20, durationMin: 15, frequencyDays: 60 },
  ],

  velmora: VELMORA_BY_KIND.comercio,
  sumido:
    'Oi {nome}, tudo bem? Faz tempo da sua última compra e chegaram novidades que são a sua cara 🛍️ Quer que eu te mostre?',
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Este mês a loja tem um desconto de presente para você. Um abraço, {profissional}.',
  boasvindas:
    'Oi {nome}, agradeço a sua primeira compra ({servico})! 🛍️ Precisando de qualquer coisa, é só me chamar por aqui.',
  marco: 'Oi {nome}! Esta foi a sua compra de número {visitas} com a gente 🎁 Agradeço muito a preferência!',

  shortcuts: [
    'vender',
    'produtos',
    'cobrar',
    'velmoras',
    'marketing',
    'campanhas',
    'novoCliente',
    'despesa',
    'relatorio',
    'extrato',
    'voz',
    'lembrar',
    'agendar',
  ],
  highlights: [
    'vender',
    'produtos',
    'marketing',
    'velmoras',
    'convites',
    'vitrine',
    'fidelidade',
    'orcamentos',
    'avaliacoes',
  ],
};
